namespace Torvane;

/// <summary>Holds for one month and stands in the character's record, where its player can see it.</summary>
public static class DailyRewardPass
{
    private static readonly int key = GenericUtils.GenerateHashId("DailyRewardPass");

    public static bool IsHeld(IPlayerCharacterData character, DateTime date) => character.GetPrivateInt32(key) == ToMonth(date);

    public static void Give(IPlayerCharacterData character, DateTime date) => character.SetPrivateInt32(key, ToMonth(date));

    private static int ToMonth(DateTime date) => date.Year * 100 + date.Month;
}
