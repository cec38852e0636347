using Engine.Net;
using Torvane;

namespace Brevant;

/// <summary>Says what the character has just learnt, also if that came with a level, and at once: a talk leaves room for it.</summary>
public sealed class TellsOfSkills : Component
{
    private readonly HashSet<int> known = [];
    private readonly List<BaseSkill> untold = [];
    private BasePlayerCharacterEntity? followed;

    protected override void OnEnabled()
    {
        followed = GameInstance.PlayingCharacterEntity;
        followed?.onSkillsOperation += OnSkillsOperation;
        Learn();
    }

    protected override void OnDisabled() => followed?.onSkillsOperation -= OnSkillsOperation;

    protected override void OnFrame()
    {
        if (untold.Count == 0)
            return;
        // In one sentence: several may come with one level, and then they come as one change.
        ClientGenericActions.Note($"{LocalizeManager.Instance.GetText("TEXT_LEARNT")}: {string.Join(", ", untold.Select(skill => skill.Title))}");
        untold.Clear();
    }

    private void OnSkillsOperation(SyncListOperation operation, int index) => untold.AddRange(Learn());

    // What the class has given from the start isn't news, whatever is added to it.
    private List<BaseSkill> Learn()
    {
        List<BaseSkill> learnt = [];
        foreach (var entry in followed?.Skills ?? [])
        {
            if (entry.level > 0
                && entry.GetSkill() is { IsActive: true } skill and not HomeSkill
                && followed!.GetDatabase()?.CacheSkillLevels.GetValueOrDefault(skill) is not > 0
                && known.Add(entry.dataId))
                learnt.Add(skill);
        }
        return learnt;
    }
}
