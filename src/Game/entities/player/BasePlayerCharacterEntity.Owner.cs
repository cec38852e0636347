/*
 * Gives a character its layer, its controller and the objects and UI around it on a client, and
 * takes leave of the handlers and the controller when it is destroyed. EntityOnSetOwnerClient
 * chooses between the set for the owner and the one for everybody else; where neither
 * IsOwnerClient nor IsClient holds, it makes nothing. MakeController shares the static LastPrefab
 * with later characters.
 */
namespace Torvane;

/// <summary>What surrounds the character on a client: for its own player a controller, for all a name plate.</summary>
public abstract partial class BasePlayerCharacterEntity
{
    protected override void OnSetOwnerClient(bool isOwnerClient)
    {
        base.OnSetOwnerClient(isOwnerClient);
        // This also runs with false, which puts the character back on the layer of the other
        // players.
        GameObject.Layer = isOwnerClient ? CurrentGameInstance.playingLayer : CurrentGameInstance.playerLayer;
    }

    protected override void EntityOnSetOwnerClient()
    {
        base.EntityOnSetOwnerClient();
        var instance = CurrentGameInstance;
        // Asked before IsClient, because the owner's machine can be a client as well and would
        // then get the set for strangers.
        if (IsOwnerClient)
        {
            MakeController();
            Surround(instance.owningCharacterObjects, instance.owningCharacterMiniMapObjects);
            InstantiateUI(instance.owningCharacterUI);
        }
        else if (IsClient)
        {
            Surround(instance.nonOwningCharacterObjects, instance.nonOwningCharacterMiniMapObjects);
            InstantiateUI(instance.nonOwningCharacterUI);
        }
    }

    protected override void EntityOnDestroy()
    {
        base.EntityOnDestroy();
        GameInstance.ClientCharacterHandlers?.UnsubscribePlayerCharacter(this);
        BasePlayerCharacterController.LeaveWith(this);
    }

    private void MakeController()
    {
        // The character's own template comes first, then the default of the game instance, then
        // the one that was used last. If all three are empty, only the warning is left and no
        // controller is made.
        var template = controllerTemplate.Exists() ? controllerTemplate : CurrentGameInstance.defaultControllerPrefab;
        if (!template.Exists())
            template = BasePlayerCharacterController.LastPrefab;
        if (!template.Exists())
        {
            Log.Warning($"{Name}: its controller template is empty, so it can't be controlled");
            return;
        }
        // Kept for a later character that has neither a template of its own nor a default.
        BasePlayerCharacterController.LastPrefab = template;
        template.Copy(active: true).PlayingCharacterEntity = this;
    }

    private void Surround(GameObject[] objects, GameObject[] miniMapObjects)
    {
        // Empty places in the arrays are skipped, but the arrays themselves must not be null.
        foreach (var template in objects)
        {
            if (template.Exists())
                template.Copy(GameObject, EntityTransform.Position, EntityTransform.Rotation);
        }
        foreach (var template in miniMapObjects)
        {
            if (template.Exists())
                template.Copy(MiniMapUiTransform.GameObject, MiniMapUiTransform.Position, MiniMapUiTransform.Rotation);
        }
    }
}
