using Torvane;

namespace Brevant;

/// <summary>A price in gold among other things that are needed: like them it says how much there is. The text itself stays as it was given.</summary>
public sealed class GoldNeedText : RetoldText
{
    protected override string Retell(string given)
    {
        var price = string.Concat(given.Where(letter => char.IsAsciiDigit(letter) || letter is ',' or '.'));
        return price.Length == 0 ? "" : NeedText.Tell($"{TextFormat.Number(GameInstance.PlayingCharacter?.Gold ?? 0, "N0")} / {price}");
    }
}
