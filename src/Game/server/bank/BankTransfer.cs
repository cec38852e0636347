namespace Torvane;

/// <summary>Gold that moves between two purses. What doesn't fit on the other side stays where it is.</summary>
internal static class BankTransfer
{
    public static UITextKeys Check(int gold, int from, int to, UITextKeys withoutEnough, out int moved)
    {
        moved = Math.Min(gold, int.MaxValue - to);
        return gold < 0 ? UITextKeys.UI_ERROR_INVALID_DATA : from < gold ? withoutEnough : UITextKeys.NONE;
    }
}
