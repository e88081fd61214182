package com.velarin.udp;

import java.io.IOException;
import java.net.InetSocketAddress;
import java.net.StandardSocketOptions;
import java.nio.ByteBuffer;
import java.nio.channels.DatagramChannel;
import java.util.Arrays;
import java.util.List;
import java.util.function.Consumer;

/** Runs one plan, as src/platform/phone/udp.ts describes it. Knows nothing of Android. */
final class Sender {

    static final class Phase {

        private final int[] lengths;
        private final int batch;
        private final long until;
        private int sent;

        Phase(int[] lengths, int batch, long until) {
            this.lengths = lengths;
            this.batch = batch;
            this.until = until;
        }
    }

    private final InetSocketAddress target;
    private final int replyPort;
    private final long pause;
    private final long duration;
    private final List<Phase> phases;
    private volatile boolean stopped;

    Sender(InetSocketAddress target, int replyPort, long pause, long duration, List<Phase> phases) {
        this.target = target;
        this.replyPort = replyPort;
        this.pause = pause;
        this.duration = duration;
        this.phases = phases;
    }

    /** From any thread. The batch under way is finished. */
    void stop() {
        stopped = true;
    }

    /** Blocks until the time is over or the sender is stopped. */
    void run(Consumer<byte[]> heard) throws IOException, InterruptedException {
        try (DatagramChannel channel = DatagramChannel.open()) {
            channel.setOption(StandardSocketOptions.SO_BROADCAST, true);
            channel.setOption(StandardSocketOptions.SO_REUSEADDR, true);
            channel.bind(new InetSocketAddress(replyPort));
            channel.configureBlocking(false);
            long end = now() + duration;
            while (!stopped && now() < end) {
                long cycle = now();
                for (Phase phase : phases) {
                    while (!stopped && now() < Math.min(end, cycle + phase.until)) {
                        sendBatch(channel, phase);
                        receive(channel, heard);
                    }
                }
            }
        }
    }

    private void sendBatch(DatagramChannel channel, Phase phase) throws IOException, InterruptedException {
        for (int i = 0; i < phase.batch; i++) {
            byte[] payload = new byte[phase.lengths[phase.sent++ % phase.lengths.length]];
            Arrays.fill(payload, (byte) '1');
            channel.send(ByteBuffer.wrap(payload), target);
            Thread.sleep(pause);
        }
    }

    private static void receive(DatagramChannel channel, Consumer<byte[]> heard) throws IOException {
        ByteBuffer buffer = ByteBuffer.allocate(1500);
        if (channel.receive(buffer) != null) heard.accept(Arrays.copyOf(buffer.array(), buffer.position()));
    }

    private static long now() {
        return System.nanoTime() / 1_000_000;
    }
}
