namespace Brevant;

/// <summary>Advice for players who don't want to think about points. Where rows of a class share a level, the first counts.</summary>
public partial class AutoUpSkillsDatabase : Definition
{
    public List<AutoUpSkillsSheetData> autoUpSkillDictRawData = [];

    [RunTime] public Dictionary<string, List<AutoUpSkillsSheetData>> autoUpSkillDict = [];

    public void Initialized()
    {
        autoUpSkillDict.Clear();
        foreach (var row in autoUpSkillDictRawData)
        {
            if (!autoUpSkillDict.TryGetValue(row.ClassId, out var rows))
                autoUpSkillDict.Add(row.ClassId, rows = []);
            rows.Add(row);
        }
        autoUpSkillDictRawData.ForEach(row => row.ConvertAttribute());
    }

    public List<string> GetAllClass() => [.. autoUpSkillDict.Keys];

    /// <summary>Skills by level.</summary>
    public Dictionary<int, string>? GetRawListSkillRecommend(string currentClass)
    {
        if (!autoUpSkillDict.TryGetValue(currentClass, out var rows))
        {
            Log.Error($"cannot find class {currentClass}");
            return null;
        }
        var skills = new Dictionary<int, string>();
        foreach (var row in rows)
            skills.TryAdd(row.Level, row.SkillId);
        return skills;
    }

    /// <summary>Points of attributes, by level and by the ids of the attributes.</summary>
    public Dictionary<int, Dictionary<string, int>>? GetRawListAttributeRecommend(string currentClass, AutoUpSkillsManager.EAttributeType currentAttributeType)
    {
        if (!autoUpSkillDict.TryGetValue(currentClass, out var rows))
        {
            Log.Error($"cannot find class : {currentClass}");
            return null;
        }
        var levels = new Dictionary<int, Dictionary<string, int>>();
        foreach (var row in rows)
        {
            if (levels.ContainsKey(row.Level))
                continue;
            if (!row.AutoUpAttribute.TryGetValue(currentAttributeType, out var advised))
            {
                Log.Error($"cannot find attribute type : {currentAttributeType}");
                continue;
            }
            var points = new Dictionary<string, int>();
            foreach (var each in advised)
                points.TryAdd(each.Attribute, each.vlaue);
            levels.Add(row.Level, points);
        }
        return levels;
    }
}
