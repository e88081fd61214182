package com.velarin.udp;

import android.content.Context;
import android.net.wifi.WifiManager;
import com.getcapacitor.JSArray;
import com.getcapacitor.JSObject;
import com.getcapacitor.Plugin;
import com.getcapacitor.PluginCall;
import com.getcapacitor.PluginMethod;
import com.getcapacitor.annotation.CapacitorPlugin;
import java.io.IOException;
import java.net.InetSocketAddress;
import java.util.ArrayList;
import java.util.List;
import java.util.concurrent.ExecutorService;
import java.util.concurrent.Executors;
import org.json.JSONArray;
import org.json.JSONException;
import org.json.JSONObject;

@CapacitorPlugin(name = "Udp")
public class UdpPlugin extends Plugin {

    /** One thread, so that a run has freed the port before the next binds it. */
    private final ExecutorService thread = Executors.newSingleThreadExecutor();
    private volatile Sender current;

    @PluginMethod
    public void send(PluginCall call) {
        stopCurrent();
        Sender sender;
        try {
            sender = senderOf(call.getData());
        } catch (JSONException | IllegalArgumentException error) {
            // The bridge ends the app on what a method throws.
            call.reject("not a plan", error);
            return;
        }
        current = sender;
        thread.execute(() -> {
            try {
                run(sender);
                call.resolve();
            } catch (IOException | InterruptedException | RuntimeException error) {
                call.reject(error.toString(), error);
            }
        });
    }

    @PluginMethod
    public void stop(PluginCall call) {
        stopCurrent();
        call.resolve();
    }

    @Override
    protected void handleOnDestroy() {
        stopCurrent();
        thread.shutdown();
    }

    private void stopCurrent() {
        if (current != null) current.stop();
    }

    private void run(Sender sender) throws IOException, InterruptedException {
        // Without the lock many phones drop a reply that comes as a broadcast.
        WifiManager wifi = (WifiManager) getContext().getApplicationContext().getSystemService(Context.WIFI_SERVICE);
        WifiManager.MulticastLock lock = wifi.createMulticastLock("udp");
        lock.acquire();
        try {
            sender.run(this::tell);
        } finally {
            lock.release();
        }
    }

    private void tell(byte[] datagram) {
        JSArray bytes = new JSArray();
        for (byte value : datagram) bytes.put(value & 0xff);
        notifyListeners("datagram", new JSObject().put("bytes", bytes));
    }

    private static Sender senderOf(JSONObject plan) throws JSONException {
        List<Sender.Phase> phases = new ArrayList<>();
        JSONArray given = plan.getJSONArray("phases");
        for (int i = 0; i < given.length(); i++) phases.add(phaseOf(given.getJSONObject(i)));
        InetSocketAddress target = new InetSocketAddress(plan.getString("address"), plan.getInt("port"));
        return new Sender(target, plan.getInt("replyPort"), plan.getLong("pause"), plan.getLong("duration"), phases);
    }

    private static Sender.Phase phaseOf(JSONObject phase) throws JSONException {
        JSONArray given = phase.getJSONArray("lengths");
        int[] lengths = new int[given.length()];
        for (int i = 0; i < lengths.length; i++) lengths[i] = given.getInt(i);
        return new Sender.Phase(lengths, phase.getInt("batch"), phase.getLong("until"));
    }
}
