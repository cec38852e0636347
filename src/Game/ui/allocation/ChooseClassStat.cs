using Torvane;

namespace Brevant;

/// <summary>What a style is like, with the points that it gives at first.</summary>
public partial class ChooseClassStat : Component
{
    public TextWrapper headerText = null!;
    public List<EaxpleStatData> exapleStatList = [];
    public TextWrapper descriptionText = null!;

    public void SetData(Dictionary<string, int> statDict, string className, AutoUpSkillsManager.EAttributeType type)
    {
        headerText.text = LocalizeManager.Instance.GetText($"TEXT_{className}_{type}".ToUpperInvariant());
        descriptionText.text = LocalizeManager.Instance.GetText($"TEXT_DESCRIPTION_{className}_{type}".ToUpperInvariant());
        exapleStatList.ForEach(entry => entry.exampleStat.ClearData());
        foreach (var (id, amount) in statDict)
        {
            if (exapleStatList.Find(entry => entry.statId == id) is { } found)
                found.exampleStat.SetData(id, amount);
            else
                Log.Info($"choose class cannot find stat <color=Red> {id} </color>");
        }
    }

    public partial class EaxpleStatData
    {
        public string statId = "";
        public ExampleStat exampleStat = null!;
    }
}
