using Brevant;
using Engine.Net;
using Engine.Widgets;

namespace Torvane;

// Whom one asks takes his time, and one would ask again.
public abstract partial class BasePlayerCharacterEntity
{
    private static readonly RemoteCall<BasePlayerCharacterEntity, uint> clientHasAsked =
        new(CallTarget.Owner, (player, objectId) => player.ClientHasAsked(objectId));

    public void CallOwnerHasAsked(uint objectId) => clientHasAsked.Send(this, objectId);

    public static void TellAsked(string name) => ClientGenericActions.ClientReceiveGameMessage(
        UIFormatKeys.UI_FORMAT_SIMPLE,
        [TextFormat.Format(LocalizeManager.Instance.GetText("TEXT_YOU_HAVE_ASKED"), Markup.Neutralize(name))]);

    private void ClientHasAsked(uint objectId)
    {
        if (CurrentGameManager.Assets.TryGetSpawnedObject(objectId, out BasePlayerCharacterEntity? other))
            TellAsked(other.CharacterName);
    }
}
