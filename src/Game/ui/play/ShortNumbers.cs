namespace Brevant;

/// <summary>A line whose numbers have one decimal at most. The text itself stays as it was given.</summary>
public sealed class ShortNumbers : RetoldText
{
    protected override string Retell(string given) => Figures.Shorten(given);
}
