using Engine.Storage;
using Torvane;

namespace Brevant;

/// <summary>
/// How often a hint was given. Nobody reads it for longer than some seconds, and whoever has seen it twice doesn't want it.
/// </summary>
internal sealed class Advice(string name)
{
    private const int Most = 2;
    private const float SecondsToRead = 8;
    private const double Pause = 60;

    private int times = Preferences.GetInt(name);
    private float seconds;
    private double next;

    public bool IsOver => times >= Most;

    /// <summary>Each frame.</summary>
    /// <param name="isFitting">It would help just now.</param>
    /// <returns>Whether it is to be seen.</returns>
    public bool MayBeGiven(bool isFitting)
    {
        // An event says in the same place what to do.
        if (!isFitting || IsOver || Headline.IsSeen || Tip.IsOverWorld || Time.UnscaledNow < next || BaseGameNetworkManager.CurrentMapInfo is ITimedMap
            || GameInstance.PlayingCharacterEntity is { } player && player.IsDead())
            return false;
        seconds += Time.UnscaledDelta;
        if (seconds < SecondsToRead)
            return true;
        (seconds, next) = (0, Time.UnscaledNow + Pause);
        Preferences.SetInt(name, ++times);
        return false;
    }
}
