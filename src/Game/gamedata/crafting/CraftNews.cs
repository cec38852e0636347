namespace Torvane;

/// <summary>Tells every player what somebody made.</summary>
internal static class CraftNews
{
    public static void Announce(string format, IPlayerCharacterData character, BaseItem made)
    {
        var text = TextFormat.Format(format, character.CharacterName, made.DefaultTitle);
        BaseGameNetworkManager.Singleton?.ServerSendSystemAnnounce(text);
        Log.Info(text);
    }
}
