/*
 * Lists the playing character's attributes and skills and says how many points there are to spend.
 * OnCreated makes one AttributeRow for each attribute the game defines. Skill rows are added in
 * OnFrame as the character's skill list grows, and each then reads its own entry by Index; rows
 * are not removed when the list shrinks.
 */
using Engine.Widgets;
using Torvane;

namespace Brevant;

/// <summary>Attributes and skills, and the points to raise them.</summary>
public sealed class CharacterPanel : Component
{
    [Authored] private Label statPoints = null!;
    [Authored] private Label skillPoints = null!;
    [Authored] private GameObject attributes = null!;
    [Authored] private AttributeRow attributeRow = null!;
    [Authored] private GameObject skills = null!;
    [Authored] private SkillRow skillRow = null!;

    private readonly List<SkillRow> skillRows = [];
    private float shownStatPoints = -1;
    private float shownSkillPoints = -1;

    protected override void OnCreated()
    {
        foreach (var attribute in GameInstance.Attributes.Values)
        {
            var made = attributeRow.Copy(attributes);
            made.Attribute = attribute;
            made.GameObject.SetActive(true);
        }
    }

    protected override void OnFrame()
    {
        if (GameInstance.PlayingCharacterEntity is not { } player || !player.Exists())
            return;
        if (player.StatPoint != shownStatPoints)
            statPoints.Text = Count(shownStatPoints = player.StatPoint);
        if (player.SkillPoint != shownSkillPoints)
            skillPoints.Text = Count(shownSkillPoints = player.SkillPoint);
        while (skillRows.Count < player.Skills.Count)
        {
            var made = skillRow.Copy(skills);
            // Taken before the row joins the list, so the first row gets 0.
            made.Index = skillRows.Count;
            made.GameObject.SetActive(true);
            skillRows.Add(made);
        }
    }

    /// <summary>
    /// Points may be fractional: 0.5 shows nothing, 1.9 reads as 1 point and 2.7 is cut to 2, so
    /// part of a point is not offered for spending.
    /// </summary>
    private static string Count(float points) => points switch
    {
        < 1 => "",
        < 2 => "<color=accent>1 point to spend</color>",
        _ => $"<color=accent>{(int)points} points to spend</color>",
    };
}
