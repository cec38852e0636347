/*
 * Holds one row of advice and turns its three JSON columns into lists of points by attribute.
 * ConvertAttribute fills AutoUpAttribute from the columns, so it has to run before that dictionary
 * is read.
 */
using System.Text.Json;

namespace Brevant;

/// <summary>What is advised to a class at one level: a skill, and points for each of the three styles.</summary>
public partial class AutoUpSkillsSheetData
{
    public string ClassId = "";
    public int Level;
    public string SkillId = "";

    // { "Strength": 3, "Vitality": 2 }. Points are spent in this order.
    public string AttributeTypeA = "";
    public string AttributeTypeB = "";
    public string AttributeTypeC = "";

    [RunTime] public Dictionary<AutoUpSkillsManager.EAttributeType, List<AutoUpAttributeData>> AutoUpAttribute = [];

    /// <summary>
    /// The example above gives Strength 3, then Vitality 2, in the order of the text. Text that
    /// isn't JSON, or a value that isn't a whole number, throws.
    /// </summary>
    public static List<AutoUpAttributeData> ConvertJsonAttribute(string attribute)
    {
        using var document = JsonDocument.Parse(attribute);
        return [.. document.RootElement.EnumerateObject()
            .Select(member => new AutoUpAttributeData { Attribute = member.Name, vlaue = member.Value.GetInt32() })];
    }

    public void ConvertAttribute()
    {
        Convert(AutoUpSkillsManager.EAttributeType.TYPE_A, AttributeTypeA);
        Convert(AutoUpSkillsManager.EAttributeType.TYPE_B, AttributeTypeB);
        Convert(AutoUpSkillsManager.EAttributeType.TYPE_C, AttributeTypeC);
    }

    private void Convert(AutoUpSkillsManager.EAttributeType type, string column)
    {
        // A style already there is kept, so a second call neither parses again nor fails in Add.
        if (!AutoUpAttribute.ContainsKey(type))
            AutoUpAttribute.Add(type, ConvertJsonAttribute(column));
    }

    public class AutoUpAttributeData
    {
        public string Attribute = "";
        public int vlaue;
    }
}
