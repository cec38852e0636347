namespace Torvane;

/// <summary>A moment in which nearly every blow that it takes is critical. A golden ring shows it, and whoever presses in that ring is in time.</summary>
public abstract partial class BaseCharacterEntity
{
    /// <summary>Seconds after the ring in which a press that was made in it may still begin: his last blow has to land first, or he is a step away.</summary>
    public const float WaitsForPress = 0.5f;

    private double _openUntil = double.NegativeInfinity;
    private (BaseCharacterEntity? Striker, double Until) _late;

    public bool IsOpen => CachedData.Stats.critResistance < 0;

    /// <summary>Or it was no more than so many seconds ago.</summary>
    public bool WasOpen(float seconds) => IsOpen || Time.UnscaledNow - _openUntil < seconds;

    /// <summary>Or he has pressed while it was.</summary>
    public bool IsOpenTo(BaseCharacterEntity? striker) => IsOpen || striker is not null && striker == _late.Striker && Time.UnscaledNow < _late.Until;

    /// <summary>For how many seconds, if it is open.</summary>
    public float FindTimeOpen()
    {
        var longest = 0f;
        for (var i = 0; i < buffs.Count; i++)
        {
            if (buffs[i] is { type: BuffType.StatusEffect } buff && buff.buffRemainsDuration > longest && buff.GetBuff().GetIncreaseStats().critResistance < 0)
                longest = buff.buffRemainsDuration;
        }
        return longest;
    }

    /// <summary>Who has pressed in time strikes in time, however long his arrow flies.</summary>
    /// <param name="wordTakes">Seconds in which his press came here.</param>
    public void StayOpen(BaseCharacterEntity striker, float seconds, float wordTakes)
    {
        if (!IsOpen && WasOpen(WaitsForPress + wordTakes))
            _late = (striker, Time.UnscaledNow + seconds + wordTakes);
        for (var i = 0; i < buffs.Count; i++)
        {
            if (buffs[i] is not { type: BuffType.StatusEffect } buff || buff.buffRemainsDuration >= seconds || buff.GetBuff().GetIncreaseStats().critResistance >= 0)
                continue;
            buff.buffRemainsDuration = seconds;
            buffs[i] = buff;
        }
    }

    private void NoteOpening()
    {
        if (IsOpen)
            _openUntil = Time.UnscaledNow;
    }
}
