using Torvane;

namespace Brevant;

/// <summary>What a class is good at, and the skills that it begins with.</summary>
public sealed class ClassFacts : Component
{
    [Authored] private List<ChooseClassStat.EaxpleStatData> attributes = [];
    [Authored] private UICharacterSkill[] skills = [];

    public void Show(string className)
    {
        var known = GameInstance.PlayerCharacters.TryGetValue(BaseGameData.MakeDataId(className), out var shown);
        GameObject.SetActive(known);
        if (!known)
            return;
        foreach (var bar in attributes)
            bar.exampleStat.SetData(bar.statId, (int)(shown!.attributes.FirstOrDefault(each => each.attribute?.Id == bar.statId).amount.baseAmount));
        for (var i = 0; i < skills.Length; i++)
        {
            var skill = shown!.skillLevels.ElementAtOrDefault(i).skill;
            if (skill is not null)
                skills[i].Setup(new(skill, 1), GameInstance.PlayingCharacter, -1);
            skills[i].SetVisible(skill is not null);
        }
    }
}
