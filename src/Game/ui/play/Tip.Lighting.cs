using Engine.Widgets;
using Torvane;

namespace Brevant;

/// <summary>A row or a slot stays lit as long as it is told about.</summary>
public sealed partial class Tip
{
    /// <summary>Lies over the thing.</summary>
    [Authored] private GameObject light = null!;

    // A line without a ground of its own begins where its light should have an edge.
    private static readonly Margins aroundLine = new(-8, -2, -8, -2);

    private GameObject? lit;

    private void Light(Component told)
    {
        if (told is not (UICharacterItem or UICharacterSkill or StoryTip or AttributeRow) || LightsUp(told))
        {
            PutOut();
            return;
        }
        if (!lit.Exists())
            lit = light.Copy(GameObject, active: false); // it went with its row
        lit.Transform.SetParent(told.Transform, keepWorld: false);
        ((RectTransform)lit.Transform).Margins = told is StoryTip ? aroundLine : default;
        lit.SetActive(true);
    }

    private void PutOut()
    {
        if (lit.Exists())
            lit.SetActive(false);
    }

    // Rows that one presses do so by themselves.
    private static bool LightsUp(Component told) => told.GameObject.GetInParent<Selectable>() is { Colours.normal.A: < 1 };
}
