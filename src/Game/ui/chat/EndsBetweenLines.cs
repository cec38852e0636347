using Engine.Devices;
using Engine.Widgets;
using Torvane;

namespace Brevant;

/// <summary>Of what has no room at the top, no line is cut in two. In a fight, below news and beside a thumb there is room for little more than the newest.</summary>
public sealed class EndsBetweenLines : Component
{
    [Authored] private ColumnLayout lines = null!;
    [Authored] private float heightOfFew;

    private Mask mask = null!;

    protected override void OnCreated() => mask = Get<Mask>()!;

    protected override void OnLateFrame()
    {
        var room = ((RectTransform)Transform).Rect.Height;
        var isForFew = Touches.AreAlone || PlayerCharacterController.IsFighting || CoversNames.IsNewsShown;
        var column = lines.Transform;
        var shown = 0f;
        for (var i = column.Children.Count - 1; i >= 0; i--)
        {
            if (column.Children[i] is not RectTransform { GameObject.ActiveSelf: true } line)
                continue;
            var height = shown + line.Rect.Height + (shown > 0 ? lines.Spacing : 0);
            if (height > (isForFew && shown > 0 ? heightOfFew : room))
                break;
            shown = height;
        }
        var edge = new Margins(0, room - shown, 0, 0);
        if (mask.Margins != edge)
            mask.Margins = edge;
    }
}
