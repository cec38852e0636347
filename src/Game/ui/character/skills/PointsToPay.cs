using Engine.Pictures;
using Engine.Widgets;
using Torvane;

namespace Brevant;

/// <summary>How many points of one kind, which its sign tells.</summary>
public sealed class PointsToPay : Component
{
    [Authored] private Image sign = null!;
    [Authored] private Label amount = null!;

    public void Show(Sprite? sign, float amount)
    {
        this.sign.ShowIcon(sign);
        this.amount.Text = TextFormat.Number(amount, "N0");
    }
}
