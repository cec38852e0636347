using Engine.Storage;

namespace Torvane;

/// <summary>Whoever has just begun has enough to look at. What is worth something only to who comes every day waits until he has come back.</summary>
internal static class FirstDay
{
    private const string Key = "FirstDay";

    public static bool IsOver
    {
        get
        {
            var today = (int)(Time.UtcNow - DateTime.UnixEpoch).TotalDays;
            if (!Preferences.Has(Key))
                Preferences.SetInt(Key, today);
            return Preferences.GetInt(Key) < today;
        }
    }
}
