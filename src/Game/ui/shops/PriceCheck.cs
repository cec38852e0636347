using Engine.Widgets;

namespace Brevant;

/// <summary>On all buttons prices look the same: a part of the text, with their sign behind them.</summary>
internal sealed class PriceCheck : IContentCheck
{
    private static readonly string[] signs = ["Signs/Coin", "Signs/Crystal"];
    private static readonly string[] looks = ["Shapes/Button", "Shapes/MainButton"];

    public IEnumerable<string> Check(EngineObject asset)
    {
        foreach (var button in (asset as GameObject)?.GetAllInChildren<Button>(true).Where(button => looks.Contains(button.GameObject.Get<Image>()?.Sprite?.Address)) ?? [])
        {
            if (button.GameObject.GetAllInChildren<Image>(true).Any(image => image.GameObject is { ActiveSelf: true, Name: not "Icon" } && signs.Contains(image.Sprite?.Address)))
                yield return $"{button.Name}: the sign of a price is a letter of its text (● or ◆), not a picture";
        }
    }
}
