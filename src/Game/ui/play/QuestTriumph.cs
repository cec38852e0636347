/*
 * Plays the sound, light and experience gauge of a finished quest. Begin fixes the start time and
 * both ends of the bar, and OnFrame derives everything from the time passed.
 */
using Engine.Sounds;
using Engine.Widgets;
using Torvane;

namespace Brevant;

/// <summary>A finished quest is heard, shines for a moment, and lifts the experience before one's eyes.</summary>
public sealed class QuestTriumph : Component
{
    private const float Seconds = 2;
    private const float Rise = 0.8f;

    [Authored] private Image light = null!;
    [Authored] private SoundSource sound = null!;
    [Authored] private GameObject gauge = null!;
    [Authored] private Image bar = null!;

    private double start;
    private float from;
    private float to;

    public void Begin(int exp)
    {
        var hero = GameInstance.PlayingCharacter;
        var next = hero?.GetNextLevelExp() ?? 0;
        gauge.SetActive(exp > 0 && next > 0);
        // Exp already holds the reward: 30 left after a gain of 50 would start below zero, so the
        // bar starts empty.
        if (next > 0)
            (from, to) = (Math.Max(0, hero!.Exp - exp) / (float)next, hero.Exp / (float)next);
        start = Time.Now;
        sound.Play();
        OnFrame();
    }

    protected override void OnFrame()
    {
        var passed = (float)(Time.Now - start);
        light.Opacity = passed < Seconds ? MathF.Sin(passed / Seconds * MathF.PI) : 0;
        var share = Math.Clamp(passed / Rise, 0, 1);
        // Fast first, then slower: halfway through the rise, three quarters are filled.
        bar.Fill = from + (to - from) * share * (2 - share);
    }
}
