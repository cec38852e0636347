namespace Play;

/// <summary>How somebody fights.</summary>
public enum Manner
{
    /// <summary>Only holds the attack.</summary>
    Hold,

    /// <summary>Also steps around common blows, with a blade.</summary>
    Pass,

    /// <summary>Also presses his skills whenever they are ready.</summary>
    Press,

    /// <summary>Presses all keys of a fight, one after the other, and looks at nothing.</summary>
    Blind,

    /// <summary>Steps out of most marks.</summary>
    Learn,

    /// <summary>Uses his skills when he sees what they are for.</summary>
    Look,

    /// <summary>Runs away and shoots.</summary>
    Flee,
}
