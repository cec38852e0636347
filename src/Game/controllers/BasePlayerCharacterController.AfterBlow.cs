using Brevant;

namespace Torvane;

/// <summary>
/// What the player asks for by a button while he strikes. The server refuses it in the middle of a blow, so it waits for the end, and the
/// next blow waits for it.
/// </summary>
public abstract partial class BasePlayerCharacterController
{
    private int _asked;

    /// <summary>Asks at once, or else between two blows.</summary>
    /// <param name="ask">Is given what it has to call when the server has answered.</param>
    public static void AskAfterBlow(Action<Action> ask)
    {
        if (Singleton is { PlayingCharacterEntity: { } character } controller && controller.Exists() && character.IsBusyFor(null))
            controller.WaitForEndOfBlow(character, ask).Forget();
        else
            ask(() => { });
    }

    private async Task WaitForEndOfBlow(BasePlayerCharacterEntity character, Action<Action> ask)
    {
        _asked++;
        try
        {
            while (character.Exists() && character.IsBusyFor(null))
                await Wait.Frame;
            if (!character.Exists())
                return;
            var isAnswered = false;
            ask(() => isAnswered = true);
            for (var end = Time.UnscaledNow + LongestAnswer; !isAnswered && Time.UnscaledNow < end;)
                await Wait.Frame;
        }
        finally
        {
            _asked--; // or he would never strike again
        }
    }

    /// <summary>For what has no answer.</summary>
    /// <param name="ask">Is called after the blow.</param>
    /// <returns>Whether it has to wait.</returns>
    internal static bool Postpones(BaseCharacterEntity asking, Action ask)
    {
        if (!IsStriking(asking))
            return false;
        AskAfterBlow(answered =>
        {
            ask();
            answered();
        });
        return true;
    }

    /// <summary>For what names a place in a list, which may hold something else after the blow.</summary>
    /// <returns>Whether the player was told that he has to ask again.</returns>
    internal static bool Refuses(BaseCharacterEntity asking)
    {
        if (!IsStriking(asking))
            return false;
        ClientGenericActions.Tell(LocalizeManager.Instance.GetText("TEXT_AFTER_THE_BLOW"));
        return true;
    }

    private static bool IsStriking(BaseCharacterEntity asking) =>
        Singleton is { } controller && controller.Exists() && controller.PlayingCharacterEntity == asking && asking.IsBusyFor(null);
}
