/*
 * Looks through a template for people whose daily tasks would look wrong, and yields one message
 * for each finding. Check chains three lazy queries that share no state, so the work is done while
 * the caller reads the messages. The places come from DailyTask, which turns a way and a home into
 * stops.
 */
using System.Globalization;
using Engine.Pictures;

namespace Torvane;

/// <summary>Finds whoever would slide along his way without a step, stand on a cliff or stand in somebody else.</summary>
internal sealed class DailyLifeCheck : IContentCheck
{
    /// <summary>
    /// An upward part of 0.72 in the ground's normal is a slope of about 44 degrees.
    /// </summary>
    private const float Cliff = 0.72f; // how far up the ground looks there
    private const float Body = 0.75f; // metres from one to the next

    public IEnumerable<string> Check(EngineObject asset) =>
        asset is not GameObject template ? [] : FindSliding(template).Concat(FindClimbing(template)).Concat(FindMerged(template));

    private static IEnumerable<string> FindSliding(GameObject template) =>
        from life in template.GetAllInChildren<DailyLife>(true)
        from task in life.tasks
        where task.way.Count > 1 && task.does?.walk is null
        select $"'{life.GameObject.Name}' has a way to go, but '{task.does?.Name}' says nothing about walking";

    /// <summary>
    /// FindHindrance stops at the first steep place, so a task gives one message at most.
    /// </summary>
    private static IEnumerable<string> FindClimbing(GameObject template) =>
        from ground in template.GetAllInChildren<OnGround>(true)
        from child in ground.Transform.Children
        where Math.Abs(child.Position.Y) < 0.1f
        let life = child.GameObject.Get<DailyLife>()
        where life is not null
        from task in life.tasks
        let steep = task.does is null ? null : task.FindHindrance(ground.Terrain, new Vector2(child.Position.X, child.Position.Z), child.Euler.Y, Cliff)
        where steep is not null
        select string.Create(CultureInfo.InvariantCulture, $"'{life.GameObject.Name}' would stand on a cliff at {steep.Value.X:0.0} {steep.Value.Y:0.0}");

    private static IEnumerable<string> FindMerged(GameObject template)
    {
        var all = (from life in template.GetAllInChildren<DailyLife>(true)
                   let home = life.Transform.Position
                   from task in life.tasks
                   select (life.GameObject.Name, task, stops: task.FindStops(new Vector2(home.X, home.Z), life.Transform.Euler.Y).ToList())).ToList();
        // Two who stand are reported once, by the lower name; a walker is reported whichever name
        // is lower. Hours overlap if either begins within the other's: 22 to 6 and 5 to 8 meet
        // because 5 lies in the first.
        return from one in all
               where one.task.way.Count <= 1
               from other in all
               where string.CompareOrdinal(one.Name, other.Name) < 0 || other.Name != one.Name && other.task.way.Count > 1
               where (other.task.IsAt(one.task.@from) || one.task.IsAt(other.task.@from))
                   && other.stops.Exists(stop => Vector2.Distance(stop, one.stops[0]) < Body)
               select string.Create(CultureInfo.InvariantCulture, $"'{one.Name}' would stand in '{other.Name}' at {one.stops[0].X:0.0} {one.stops[0].Y:0.0}");
    }
}
