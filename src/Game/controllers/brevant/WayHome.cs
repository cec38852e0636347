namespace Torvane;

/// <summary>Of a beast that runs home the player is told once, as soon as it is sure that it doesn't turn round after some steps.</summary>
internal sealed class WayHome
{
    private const double ToldLasts = 6;
    private const double SomeSteps = 1;

    private BaseMonsterCharacterEntity? _beast;
    private double _notedAt;
    private bool _isTold = true;

    /// <summary>The last one that was noted, as long as it runs.</summary>
    public BaseMonsterCharacterEntity? Beast => _beast.Exists() && IsRunning(_beast) ? _beast : null;

    public static bool IsRunning(BaseMonsterCharacterEntity beast) => beast.IsImmune && !beast.IsDead();

    public void Note(BaseMonsterCharacterEntity beast)
    {
        if (beast != _beast || Time.Now - _notedAt >= ToldLasts)
            (_beast, _notedAt, _isTold) = (beast, Time.Now, false);
    }

    /// <summary>In each frame.</summary>
    public void Tell()
    {
        if (_isTold || Time.Now - _notedAt < SomeSteps)
            return;
        _isTold = true;
        _beast = Beast;
        if (_beast is not null)
            ClientGenericActions.Tell(LocalizeManager.Instance.GetText("TEXT_RUNS_HOME"));
    }
}
