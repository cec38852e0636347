using Torvane;

namespace Brevant;

// Of many signs nobody reads one. Of things of one name the nearest has a sign, and there are two: first what the player has
// marked himself, then where lessons lead. Besides, the quest that he is at has its own, and of the others what is near: the list and the maps
// show all of them. In a fight there is none, nor for the dead.
// Nobody is sent to a beast that would kill him while a weaker one lives.
public partial class NavigatorPopup
{
    private const int MostShown = 2;
    private const int ListedQuest = 2;
    private const float OnlyIfAlone = 10000; // metres
    private const float LongWay = 50;

    private static readonly LiveList<NavigatorPopup> open = [];
    private static readonly List<(int Rank, float Distance, Transform Target, NavigatorIconUI Icon)> chosen = [];
    private static bool isDead;

    /// <summary>Nothing that the signs lead to is near.</summary>
    internal static bool LeadsFar => open.Count > 0 && chosen.Count > 0 && !chosen.Exists(static entry => entry.Distance < LongWay);

    private int Rank(NavigatorIconUI icon) => icon.IsOwnPin ? 0 : this == QuestDistance.Signs ? ListedQuest : 1;

    /// <summary>Where the lesson of a quest leads.</summary>
    internal static Vector3? FindPlaceOf(Quest quest, Vector3 from)
    {
        var (nearest, least) = ((Transform?)null, float.MaxValue);
        foreach (var popup in open)
        {
            if (popup.Quest != quest)
                continue;
            foreach (var target in popup.targetDict.Keys)
            {
                if (IsThere(target) && FindEffort(target, from) is var effort && effort < least)
                    (nearest, least) = (target, effort);
            }
        }
        return nearest?.Position;
    }

    /// <summary>Of the quest whose sign stands there.</summary>
    internal static IGoal? FindGoal(Transform sign)
    {
        foreach (var popup in open)
        {
            if (popup.targetDict.ContainsKey(sign))
                return popup == QuestDistance.Signs ? QuestDistance.FindGoal(sign)
                    : QuestPlayerManager.instance?.GetCharacterQuest(popup.Quest) is { isComplete: false } taught ? QuestPlaces.Of(taught)
                    : null;
        }
        return null;
    }

    /// <summary>Where lessons lead whose quest isn't in sight.</summary>
    internal static void AddPlaces(List<(Vector3 At, int Number)> places)
    {
        if (GameInstance.PlayingCharacterEntity is not { } player || !player.Exists())
            return;
        Find(player.EntityTransform.Position);
        foreach (var (rank, _, target, icon) in chosen)
        {
            if (rank == 1 && icon.pin is not { Number: > 0 })
                places.Add((target.Position, 0));
        }
    }

    private static void Choose(Vector3 from)
    {
        isDead = GameInstance.PlayingCharacterEntity is { } player && player.Exists() && player.IsDead();
        Find(from);
    }

    private static void Find(Vector3 from)
    {
        chosen.Clear();
        var latest = UICharacterQuests.Latest;
        foreach (var popup in open)
        {
            var row = popup.Quest is { } quest ? QuestDistance.FindRow(quest) : 0;
            foreach (var (target, icon) in popup.targetDict)
            {
                if (!icon.Exists())
                    continue;
                if (popup.Quest is not null)
                    icon.pin?.Number = row;
                else if (popup == QuestDistance.Signs)
                    icon.pin?.Number = QuestDistance.FindNumber(target);
                if (IsThere(target) && (popup != QuestDistance.Signs || latest == 0 || IsNear(target, from) || QuestDistance.IsSignOf(latest, target)))
                    Consider(popup.Rank(icon), FindEffort(target, from), target, icon);
            }
        }
    }

    private static bool IsNear(Transform target, Vector3 from) => Vector3.Distance(target.Position, from) < WithinCall;

    private static float FindEffort(Transform target, Vector3 from) =>
        Vector3.Distance(target.Position, from)
        + (target.GameObject.Get<BaseGameEntity>() is { } thing && QuestPlaces.IsTooStrong(thing) ? OnlyIfAlone : 0);

    private static void Consider(int rank, float distance, Transform target, NavigatorIconUI icon)
    {
        var same = chosen.Count - 1;
        while (same >= 0 && chosen[same].Target != target && !IsAlike(chosen[same].Icon, icon))
            same--;
        var at = chosen.Count;
        while (at > 0 && (chosen[at - 1].Rank, chosen[at - 1].Distance).CompareTo((rank, distance)) > 0)
            at--;
        if (same >= 0 && same < at)
            return;
        chosen.Insert(at, (rank, distance, target, icon));
        if (same >= 0)
            chosen.RemoveAt(same + 1);
        else if (chosen.Count > MostShown && chosen[MostShown].Rank < ListedQuest)
            chosen.RemoveAt(MostShown);
    }

    // A number leads to one place, also where a lesson asks for several things.
    private static bool IsAlike(NavigatorIconUI one, NavigatorIconUI other) =>
        other.Kind is not null && one.Kind == other.Kind || other.pin is { Number: > 0 and var number } && one.pin?.Number == number;

    private static bool IsChosen(NavigatorIconUI icon)
    {
        foreach (var entry in chosen)
        {
            if (entry.Icon == icon)
                return !PlayerCharacterController.IsFighting && !isDead;
        }
        return false;
    }

    // The dead lie about for a while, and nobody strikes a hen between the houses.
    private static bool IsThere(Transform target) =>
        target.GameObject.Exists() && target.GameObject.ActiveInHierarchy
        && (target.GameObject.Get<DamageableEntity>() is not { } life || !life.IsDead() && !SafeArea.Shelters(life));
}
