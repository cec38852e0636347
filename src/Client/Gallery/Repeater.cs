/*
 * Collects the effects below its object once, at the start, then restarts them together with the
 * clip each time the wait is over.
 */
using Engine;
using Engine.Pictures;

namespace Client;

/// <summary>What ends by itself starts again after a moment: blows, sparks, a heal.</summary>
internal sealed class Repeater : Component
{
    private const double Pause = 0.9;

    private readonly List<Particles> effects = [];
    private double startedAt;

    protected override void OnStarted()
    {
        GameObject.GetAllInChildren(effects);
        // Looping effects never end, so they need no restart.
        effects.RemoveAll(effect => effect.Loops);
        startedAt = Time.Now;
    }

    protected override void OnFrame()
    {
        var player = Get<ClipPlayer>();
        // A clip of 2 seconds restarts every 2.9; without a clip that ends, effects replay every
        // 2.1.
        var length = player?.Clip is { Loops: false } clip ? clip.Length : 1.2f;
        if (Time.Now - startedAt < length + Pause)
            return;
        startedAt = Time.Now;
        if (player?.Clip is { Loops: false })
            player.Restart();
        foreach (var effect in effects)
            effect.Play();
    }
}
