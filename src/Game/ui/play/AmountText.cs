namespace Brevant;

/// <summary>How many there are of a thing, written the same way everywhere: x 5. One goes without saying. The text itself stays as it was given.</summary>
public sealed class AmountText : RetoldText
{
    /// <summary>There nobody takes it for anything else, and each letter covers some of the thing.</summary>
    [Authored] private bool isOnPicture;

    /// <summary>Of things in the middle of a text.</summary>
    public static string Tell(string thing, int amount) => amount == 1 ? thing : $"{thing} x {TextFormat.Number(amount, "N0")}";

    protected override string Retell(string given) => given == "1" ? "" : !isOnPicture && TextFormat.TryRead(given, out _) && given[0] != '+' ? $"x {given}" : given;
}
