namespace Torvane;

/// <summary>A price, red for whoever can't pay it.</summary>
public static class PriceText
{
    public static string Tell(long price, long owned)
    {
        var text = TextFormat.Number(price, "N0");
        return price > owned ? $"<color=red>{text}</color>" : text;
    }
}
