using Brevant;

namespace Torvane;

/// <summary>Whoever was stopped before foes reads why for as long as he stands there, and one key leads him on.</summary>
public partial class BrevantCharacterController
{
    private Action? _onward; // the way that ended there, begun anew

    private Action RememberWay()
    {
        if (_fetched is { } loot)
            return () => Fetch(loot);
        if (_goal is { } goal)
            return () => Errand.Go(goal);
        var (place, meant, prey, meeting, front, isClicked) = (_sentTo, _sentFor, _prey, _meeting, _front, _isClicked);
        return () =>
        {
            if (isClicked)
            {
                OnPointClickOnGround(place);
                return;
            }
            MoveTo(place, drawPath: true);
            _sentFor = meant ?? place;
            if (prey is not null)
                StopBefore(prey);
            else if (meeting is { } person)
                StopBefore(person, front);
        };
    }

    private bool GoOn()
    {
        if (_onward is not { } onward || IsHunted())
            return false;
        if (_warnedAt is not null)
            _answersUntil = Time.Now + TimeToInsist; // he has read it all the time
        onward();
        return true;
    }

    private void WarnOf(BaseMonsterCharacterEntity foe, string danger, string? answer)
    {
        var stop = _onward;
        _remarks.WarnWhile(
            () => _onward == stop && !_isFollowingTarget && !IsHunted() && foe.Exists() && !foe.IsDead(),
            answer is null ? danger : $"{danger} {answer}");
    }

    // Thumbs have a button for it, or none.
    private static string? TellKey(string words, string button, string key) =>
        KeyCap.FindName(button, key) is { Length: > 0 } name ? TextFormat.Format(LocalizeManager.Instance.GetText(words), $"<key>{name}</key>") : null;
}
