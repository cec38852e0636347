using System.Numerics;
using Engine.Devices;
using Engine.Widgets;
using Torvane;

namespace Brevant;

/// <summary>
/// Is as large as the newest lines of the chat, and cuts none of them in two. In a fight, below news and beside a thumb
/// there is room for little more than the newest.
/// </summary>
public sealed class ChatPlate : Component
{
    private const float Padding = 8;

    [Authored] private RectTransform plate = null!;
    [Authored] private ColumnLayout lines = null!;
    [Authored] private float heightOfFew;

    protected override void OnLateFrame()
    {
        var room = ((RectTransform)Transform).Rect.Height - 2 * Padding;
        var isForFew = Touches.AreAlone || PlayerCharacterController.IsFighting || CoversNames.IsNewsShown;
        var column = (RectTransform)lines.Transform;
        var (width, height) = (0f, 0f);
        for (var i = column.Children.Count - 1; i >= 0; i--)
        {
            if (column.Children[i] is not RectTransform { GameObject.ActiveSelf: true } line)
                continue;
            var reached = height + line.Rect.Height + (height > 0 ? lines.Spacing : 0);
            if (reached > (isForFew && height > 0 ? heightOfFew : room))
                break;
            height = reached;
            width = Math.Max(width, WidthOf(line));
        }
        plate.Size = height > 0 ? new Vector2(Math.Min(width, column.Width) + 2 * Padding, height + 2 * Padding) : Vector2.Zero;
    }

    private static float WidthOf(RectTransform line)
    {
        var text = line.GameObject.GetInChildren<Label>()!;
        return line.Rect.Width - text.Rect.Width + text.ShownWidth;
    }
}
