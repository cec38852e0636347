/*
 * Runs a cooking fire that burns until a set moment. The client checks the chosen fuel and sends a
 * request; Light starts the fire and sets its end, and the server's EntityUpdate puts it out. A
 * change of the synced isFire updates the model and, when the fire is out, makes the player leave
 * the station.
 */
using System.Globalization;
using Engine.Net;
using Torvane;

namespace Brevant;

/// <summary>A fire to cook over. It is lit with fuel and goes out when that has burnt.</summary>
public partial class CampfireEntity : CraftStationEntity
{
    /// <summary>Somebody else looks after it.</summary>
    public bool isAlwaysOn;
    protected readonly SyncField<bool> isFire = new() { Delivery = Delivery.ReliableOrdered };
    /// <summary>
    /// A moment on the Time.UnscaledNow clock, not a duration.
    /// </summary>
    private double _burntDownAt;

    public bool IsFire { get => isFire.Value; set => isFire.Value = value; }

    protected override StationType StationType => StationType.Campfire;

    public override bool AbleToCraft(BasePlayerCharacterEntity playerCharacterEntity) => IsFire && base.AbleToCraft(playerCharacterEntity);

    /// <summary>For how many seconds it will still burn.</summary>
    public override string ExtraData
    {
        // Saves the time left rather than the end itself, so it can be restored at another clock
        // reading: an end at 130 read at 100 gives "30", and restored at 5 it ends at 35. A fire
        // past its end gives "0", which the setter ignores.
        get => MathF.Max(0, (float)(_burntDownAt - Time.UnscaledNow)).ToString(CultureInfo.InvariantCulture);
        set
        {
            if (float.TryParse(value, CultureInfo.InvariantCulture, out var seconds) && seconds > 0)
                Light(seconds);
        }
    }

    /// <summary>Whether the player has so much fuel.</summary>
    public bool CanLightFire(BasePlayerCharacterEntity? playerCharacterEntity, int itemDataId, int amount) =>
        playerCharacterEntity.Exists() && playerCharacterEntity.CountItemFromAllStorages(itemDataId) >= Math.Max(1, amount);

    /// <summary>What the player chose to burn.</summary>
    public void CallServerToLightFire(int itemDataId, int amount)
    {
        // Nothing is sent while the fire burns or the fuel is short. An amount below 1 is checked
        // as 1.
        if (!IsFire && GameInstance.PlayingCharacterEntity is BasePlayerCharacterEntity player && CanLightFire(player, itemDataId, amount))
            player.CallServerLightCampfire(ObjectId, itemDataId, amount);
    }

    /// <summary>On the server.</summary>
    public void Light(float seconds)
    {
        IsFire = true;
        // Replaces the time left instead of adding to it: with 30 seconds to go, Light(60) leaves
        // 60.
        _burntDownAt = Time.UnscaledNow + seconds;
    }

    protected override void OnSetup()
    {
        base.OnSetup();
        isFire.Changed -= OnLightUpChange;
        isFire.Changed += OnLightUpChange;
    }

    protected override void EntityOnDestroy()
    {
        base.EntityOnDestroy();
        isFire.Changed -= OnLightUpChange;
    }

    protected override void EntityUpdate()
    {
        base.EntityUpdate();
        if (!IsServer || IsBuildMode)
            return;
        // Death puts out even a fire that is set to isAlwaysOn. Setting IsFire alone doesn't last,
        // as this result overwrites it at the next server update; use Light, which moves the end
        // as well.
        var burns = !this.IsDead() && (isAlwaysOn || Time.UnscaledNow < _burntDownAt);
        if (IsFire != burns)
            IsFire = burns;
    }

    private void OnLightUpChange(bool initial, bool isOn)
    {
        if (!isOn)
            ClientCraftingActions.LeaveCraftStation(this);
        ShowFire();
    }
}
