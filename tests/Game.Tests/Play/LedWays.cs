/*
 * Reports how often a led hero is stopped on his way, level by level. Run lists the goals of a
 * level through FindGoals and hands each to Walk, which sends the hero off with Errand and steps
 * the game until the errand ends. A message handler set up in the constructor puts the reason of a
 * stop into why, and hunters gathers the monsters that target him on the current leg. Walk clears
 * both before each new start, and reads them once the leg is over.
 */
using Brevant;
using Engine.Space;

namespace Play;

/// <summary>
/// Somebody is led from each who has work for his level to what he asks for, and to each place that the map names, and sets out again whenever he is stopped.
/// It tells before whom, and who hunts him once he goes on: a stop before nobody was one too many. Who is hunted without a word was led into a fight.
/// </summary>
internal sealed class LedWays : Screens.ScreenTest
{
    private const double Frame = 1 / 20.0;
    /// <summary>
    /// Holds for one goal with all its stops together, not for each leg.
    /// </summary>
    private const double Longest = 150; // seconds
    private const int MostStops = 8;
    private const int FewSeconds = 200; // frames, so that nobody remembers the last way
    private const int LevelsOfWork = 2;
    private const float WorthAWay = 20; // metres
    private const float BesideGiver = 3;

    private readonly HashSet<BaseMonsterCharacterEntity> hunters = [];
    /// <summary>
    /// Null after a leg means that no stop was announced: he arrived, or time ran out.
    /// </summary>
    private string? why;

    private LedWays(bool isHighlands)
    {
        Enter();
        // Other messages leave the reason as it was. The check hangs on the English wording, so a
        // changed text would make stops go uncounted.
        ClientGenericActions.onClientReceiveFormattedGameMessage += (_, words) => why = words[0].StartsWith("You stop", StringComparison.Ordinal) ? words[0] : why;
        if (isHighlands)
            GoToHighlands();
    }

    public static int Run(int firstLevel, int lastLevel, bool isHighlands)
    {
        Log.ToConsole = false;
        using var trial = new LedWays(isHighlands);
        Step(40);
        var start = Hero.EntityTransform.Position;
        for (Hero.Level = firstLevel; Hero.Level <= lastLevel; Hero.Level++)
        {
            // The list is complete before the first walk, so moving the hero can't change which
            // goals are found.
            var stops = FindGoals(start).ToList().ConvertAll(goal => trial.Walk(goal.Name, goal.Goal, goal.Place, goal.Start));
            Console.WriteLine($"level {Hero.Level}: {stops.Count} ways, {stops.Sum()} stops, {stops.Count(count => count > 1)} ways with more than one");
        }
        // The result is in the printed lines; the number returned says nothing about the stops.
        return 0;
    }

    private static IEnumerable<(string Name, IGoal? Goal, Vector3 Place, Vector3 Start)> FindGoals(Vector3 start)
    {
        var people = GameInstance.MapNpcs[BaseGameNetworkManager.CurrentMapInfo!.Id];
        foreach (var quest in GameInstance.Singleton.QuestDataBase!.otherQuests)
        {
            // He sets out beside the giver if that one stands in this map and has walkable ground
            // within 3 m, otherwise from where the hero first stood.
            var from = QuestPlaces.FindGiver(quest) is { } giver && people.Contains(giver) && Navigation.NearestPoint(giver.position, BesideGiver, out var beside) ? beside : start;
            // A hero of level 5 gets the quests for levels 3 to 5, and only those whose place is
            // more than 20 m off.
            if (quest.requirement.minLevel <= Hero.Level
                && quest.requirement.minLevel >= Hero.Level - LevelsOfWork
                && QuestPlaces.Of(new() { dataId = quest.DataId }) is { Place: { } place } goal
                && MapPlane.Along(place - from).Length() > WorthAWay)
                yield return (quest.Id, goal, place, from);
        }
        // These have no goal object, which makes Walk use GoNear instead of Go.
        foreach (var entry in BaseGameNetworkManager.CurrentMapInfo!.places.Where(entry => !entry.isRegion))
            yield return (entry.key, null, MapPlane.Across(entry.Goal.X, entry.Goal.Y), start);
    }

    private int Walk(string name, IGoal? goal, Vector3 place, Vector3 start)
    {
        Hero.Teleport(start, Quaternion.Identity, true);
        foreach (var foe in Scenes.FindAll<BaseMonsterCharacterEntity>())
            foe.SetTargetEntity(null);
        Step(FewSeconds, Frame);
        var begun = Time.Now;
        for (var stops = 0; ; stops++)
        {
            (why, var from) = (null, Hero.EntityTransform.Position);
            hunters.Clear();
            if (goal is not null)
                Errand.Go(goal);
            else
                Errand.GoNear(place);
            // One step always runs before the errand is asked whether it still goes on. Health is
            // filled and immunity taken away in every frame, so he survives but can still be
            // hunted.
            do
            {
                Step(1, Frame);
                (Hero.CurrentHp, Hero.IsImmune) = (Hero.MaxHp, false);
                hunters.UnionWith(Scenes.FindAll<BaseMonsterCharacterEntity>().Where(foe => foe.GetTargetEntity() == Hero));
            }
            while (Errand.IsOnTheWay && Time.Now - begun < Longest);
            // A message that comes just after the errand's end still counts, as why is read only
            // after these frames.
            Step(3, Frame);
            // Completes the line about the stop before: these are the ones who hunted him once he
            // went on.
            if (stops > 0)
                Console.WriteLine($"   then hunted by {string.Join(", ", hunters.Select(foe => $"{foe.Title} {foe.Level}").DefaultIfEmpty("nobody"))}");
            if (why is null && stops == 0 && hunters.Count > 0)
                Console.WriteLine($"{name} at level {Hero.Level}, unwarned: hunted by {string.Join(", ", hunters.Select(foe => $"{foe.Title} {foe.Level}"))}");
            // Counts the stops after which he set out again, so it is never more than 8, and a
            // stop that comes when time is up isn't added.
            if (why is null || stops == MostStops || Time.Now - begun >= Longest)
                return stops;
            Console.WriteLine($"{name} at level {Hero.Level}, after {MapPlane.Along(Hero.EntityTransform.Position - from).Length():0} m: {why}");
            // He goes on from where he stopped, so whoever hunted him has to let go first.
            foreach (var hunter in hunters)
                hunter.SetTargetEntity(null);
        }
    }
}
