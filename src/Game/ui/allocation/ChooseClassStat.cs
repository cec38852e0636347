using Torvane;

namespace Brevant;

/// <summary>What a style is like, with the points that it gives at first and the skills that gain most by them.</summary>
public partial class ChooseClassStat : Component
{
    public TextWrapper headerText = null!;
    public List<EaxpleStatData> exapleStatList = [];
    public TextWrapper descriptionText = null!;

    [Authored] private List<StyleSkills> styleSkills = [];
    [Authored] private UICharacterSkill[] skillRows = [];

    public void SetData(Dictionary<string, int> statDict, string className, AutoUpSkillsManager.EAttributeType type)
    {
        headerText.text = LocalizeManager.Instance.GetText($"TEXT_{className}_{type}".ToUpperInvariant());
        descriptionText.text = LocalizeManager.Instance.GetText($"TEXT_DESCRIPTION_{className}_{type}".ToUpperInvariant());
        var skills = styleSkills.Find(entry => entry.className == className && entry.type == type)?.skills ?? [];
        for (var i = 0; i < skillRows.Length; i++)
        {
            if (i < skills.Length)
                skillRows[i].Setup(new(skills[i], 1), GameInstance.PlayingCharacter, -1);
            skillRows[i].SetVisible(i < skills.Length);
        }
        exapleStatList.ForEach(entry => entry.exampleStat.ClearData());
        foreach (var (id, amount) in statDict)
        {
            if (exapleStatList.Find(entry => entry.statId == id) is { } found)
                found.exampleStat.SetData(id, amount);
            else
                Log.Info($"choose class cannot find stat <color=Red> {id} </color>");
        }
    }

    public partial class StyleSkills
    {
        public string className = "";
        public AutoUpSkillsManager.EAttributeType type;
        public BaseSkill[] skills = [];
    }

    public partial class EaxpleStatData
    {
        public string statId = "";
        public ExampleStat exampleStat = null!;
    }
}
