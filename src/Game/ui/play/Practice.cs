using Engine.Storage;

namespace Brevant;

/// <summary>How often the player has done what a hint tells of. Whoever knows it is never told again.</summary>
internal sealed class Practice(string name, int enough)
{
    private int times = FirstSteps.IsOtherGame ? enough : Preferences.GetInt(name);
    private bool wasDoing;

    public bool IsOver => times >= enough;

    /// <summary>Each frame. However long it takes, it counts once.</summary>
    public void Note(bool isDoing)
    {
        if (isDoing && !wasDoing && !IsOver)
            Preferences.SetInt(name, ++times);
        wasDoing = isDoing;
    }
}
