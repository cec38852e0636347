namespace Engine.Sounds;

public enum Wave
{
    Sine,
    Triangle,
    Square,
    Saw,
    Noise,

    /// <summary>Single clicks at random, <c>pitch</c> of them a second: fire, gravel, leaves.</summary>
    Crackle,
}

/// <summary>One tone or noise of a sound. Times are seconds, pitches hertz.</summary>
public sealed class SoundLayer
{
    public Wave wave;
    public float volume = 1;

    /// <summary>When it begins.</summary>
    public float at;

    /// <summary>How long it takes to reach its full volume, stays there, and fades.</summary>
    public float attack = 0.003f;
    public float hold;
    public float fade = 0.2f;

    public float pitch = 440;

    /// <summary>The pitch at the end; 0 for no change.</summary>
    public float slide;

    /// <summary>Further tones at multiples of the pitch, each fading faster than the one before: bells, metal, wood.</summary>
    public List<float> partials = [];

    /// <summary>How far and how often the pitch wavers: a share, and times a second.</summary>
    public float waver;
    public float waverRate = 6;

    /// <summary>Only what lies below and above these pitches passes; 0 for everything. They can move to another value.</summary>
    public float below;
    public float belowEnd;
    public float above;

    /// <summary>0 to 1: roughens the wave.</summary>
    public float drive;

    /// <summary>How often it is repeated, and after how long each time.</summary>
    public int times = 1;
    public float gap = 0.1f;

    /// <summary>Letters from a to g with an octave, "." for a pause and "-" to hold on, as "c4 - e4 g4+c5 .". Each lasts one step.</summary>
    public string notes = "";

    internal float Length => attack + hold + fade;
}
