using Engine.Pictures;

namespace Torvane;

/// <summary>Finds whoever would slide along his way without a step.</summary>
internal sealed class DailyLifeCheck : IContentCheck
{
    public IEnumerable<string> Check(EngineObject asset) =>
        asset is not GameObject template
            ? []
            : from life in template.GetAllInChildren<DailyLife>(true)
              from task in life.tasks
              where task.way.Count > 1 && task.does?.walk is null
              select $"'{life.GameObject.Name}' has a way to go, but '{task.does?.Name}' says nothing about walking";
}
