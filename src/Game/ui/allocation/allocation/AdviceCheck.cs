using Torvane;

namespace Brevant;

/// <summary>Refuses levels at which a class gets no advice: there "auto" would do nothing.</summary>
internal sealed class AdviceCheck : IContentCheck
{
    private readonly List<AutoUpSkillsSheetData> rows = [];
    private int levels;

    public IEnumerable<string> Check(EngineObject asset)
    {
        if (asset is AutoUpSkillsDatabase advice)
            rows.AddRange(advice.autoUpSkillDictRawData);
        else if (asset is GameObject template && template.Get<GameInstance>() is { } game)
            levels = game.ExpTree.Length + 1;
        return [];
    }

    public IEnumerable<string> CheckAll() =>
        from advised in rows.GroupBy(row => row.ClassId)
        let missing = Enumerable.Range(1, levels).Except(advised.Select(row => row.Level)).ToArray()
        where missing.Length > 0
        select $"nobody advises a {advised.Key} of level {string.Join(", ", missing)}";
}
