using Engine.Net;
using Engine.Widgets;

namespace Torvane;

/// <summary>Toggles, and whatever else belongs to a weapon set, that follow the set in hand.</summary>
public partial class UIEquipWeaponsManager : Component
{
    public bool hideOnDeselect;
    public ActivatingGameObjects[] activatingGameObjects = [];

    private byte dirtyEquipWeaponSet;
    private bool updatingActivatingGameObjects;

    public void OnClickSwitchEquipWeaponSet(byte equipWeaponSet)
    {
        if (GameInstance.PlayingCharacter is { } player && player.EquipWeaponSet != equipWeaponSet)
            BasePlayerCharacterController.Singleton?.TakeInHand(equipWeaponSet, OnAnswer);
    }

    public void UpdateActivatingGameObjects()
    {
        updatingActivatingGameObjects = true;
        foreach (var entry in activatingGameObjects)
        {
            var isInHand = entry.equipWeaponSet == dirtyEquipWeaponSet;
            entry.toggle?.IsOn = isInHand;
            if (!hideOnDeselect)
                continue;
            entry.gameObjects.SetActive(isInHand);
        }
        updatingActivatingGameObjects = false;
    }

    private void OnAnswer(ResponseContext context, ResponseCode code, ResponseSwitchEquipWeaponSetMessage response)
    {
        ClientInventoryActions.ResponseSwitchEquipWeaponSet(context, code, response);
        // Refused: the other set is still in hand.
        if (code != ResponseCode.Success && this.Exists())
            UpdateActivatingGameObjects();
    }

    protected override void OnCreated()
    {
        foreach (var entry in activatingGameObjects)
        {
            entry.toggle?.onValueChanged.Add(isOn =>
            {
                if (isOn && !updatingActivatingGameObjects)
                    OnClickSwitchEquipWeaponSet(entry.equipWeaponSet);
            });
        }
    }

    protected override void OnStarted()
    {
        dirtyEquipWeaponSet = GameInstance.PlayingCharacter?.EquipWeaponSet ?? 0;
        UpdateActivatingGameObjects();
    }

    protected override void OnLateFrame()
    {
        if (GameInstance.PlayingCharacter is not { } player || player.EquipWeaponSet == dirtyEquipWeaponSet)
            return;
        dirtyEquipWeaponSet = player.EquipWeaponSet;
        UpdateActivatingGameObjects();
    }

    public partial class ActivatingGameObjects
    {
        public byte equipWeaponSet;
        public Toggle? toggle;
        public GameObject[] gameObjects = [];
    }
}
