using Engine.Net;

namespace Torvane;

/// <summary>Which of the weapons that are ready the player has in hand, and what else he changes about himself in a fight.</summary>
public abstract partial class BasePlayerCharacterController
{
    private bool _isTakingInHand;
    private (byte Set, ResponseCallback<ResponseSwitchEquipWeaponSetMessage> Answer)? _wantedWeapons;

    /// <summary>Blows and skills wait until then: they are meant for the new ones.</summary>
    protected bool IsChangingWeapons => _isTakingInHand || _asked > 0;

    /// <summary>The server refuses it in the middle of a blow, so it waits for the end. What is chosen last counts.</summary>
    public void TakeInHand(byte set, ResponseCallback<ResponseSwitchEquipWeaponSetMessage>? answer = null)
    {
        _wantedWeapons = (set, answer ?? ClientInventoryActions.ResponseSwitchEquipWeaponSet);
        if (!_isTakingInHand)
            ChangeWeapons().Forget();
    }

    /// <summary>The server knows which sets there are.</summary>
    protected void TakeNextInHand() => TakeInHand((byte)(PlayingCharacterEntity!.EquipWeaponSet + 1));

    private async Task ChangeWeapons()
    {
        _isTakingInHand = true;
        try
        {
            while (this.Exists() && PlayingCharacterEntity is { } character && _wantedWeapons is var (set, answer))
            {
                if (character.IsBusyFor(null))
                    await Wait.Frame;
                else
                    await AskForWeapons(character, set, answer);
            }
        }
        finally
        {
            _wantedWeapons = null;
            _isTakingInHand = false;
        }
    }

    private async Task AskForWeapons(BasePlayerCharacterEntity character, byte set, ResponseCallback<ResponseSwitchEquipWeaponSetMessage> answer)
    {
        _wantedWeapons = null;
        var before = character.EquipWeaponSet;
        GameInstance.ClientInventoryHandlers?.RequestSwitchEquipWeaponSet(new() { equipWeaponSet = set }, answer);
        for (var end = Time.UnscaledNow + LongestAnswer; set != before && character.EquipWeaponSet == before && Time.UnscaledNow < end;)
            await Wait.Frame;
    }
}
