using System.Reflection;

namespace Net;

/// <summary>What a client makes of the server's news, and what it asks for.</summary>
public sealed class ClientTests : HostTest
{
    public class Recorder : DispatchProxy
    {
        public List<object?> Asked { get; } = [];

        protected override object? Invoke(MethodInfo? method, object?[]? arguments)
        {
            Asked.Add(arguments![0]);
            return true;
        }
    }

    private readonly List<string> news = [];

    public override void Dispose()
    {
        (GameInstance.JoinedParty, GameInstance.JoinedGuild) = (null, null);
        base.Dispose();
    }

    [Fact]
    public void The_party_follows_the_server()
    {
        Manager.Use(Manager.GameObject.Add<DefaultClientGameMessageHandlers>());
        StartHost();
        void Listen(UpdatePartyMessage.UpdateType type, PartyData? party) => news.Add($"{type} {party?.id} {party?.leaderId} {party?.CountMember()}");
        ClientPartyActions.onNotifyPartyUpdated += Listen;
        void Tell(UpdatePartyMessage message) => Manager.Server.Send(0, GameNetworkingConsts.UpdateParty, message);

        Tell(new() { type = UpdatePartyMessage.UpdateType.Create, id = 3, characterId = "a" });
        Manager.Server.Send(0, GameNetworkingConsts.UpdatePartyMember,
            new UpdateSocialMemberMessage { type = UpdateSocialMemberMessage.UpdateType.Add, socialId = 3, character = new() { id = "b" } });
        Tell(new() { type = UpdatePartyMessage.UpdateType.ChangeLeader, id = 3, characterId = "b" });
        Tell(new() { type = UpdatePartyMessage.UpdateType.Terminate, id = 4 });
        Tell(new() { type = UpdatePartyMessage.UpdateType.Terminate, id = 3 });
        Step(3);
        ClientPartyActions.onNotifyPartyUpdated -= Listen;
        Assert.Equal(["Create 3 a 1", "Member 3 a 2", "ChangeLeader 3 b 2", "Terminate 3 b 2", "Terminate   "], news);

        // Who plays next was in none of them.
        Tell(new() { type = UpdatePartyMessage.UpdateType.Create, id = 5, characterId = "a" });
        Step(3);
        Assert.Equal(5, GameInstance.JoinedParty?.id);
        Manager.StopHost();
        Assert.Null(GameInstance.JoinedParty);
    }

    [Fact]
    public void The_player_is_told_when_no_answer_comes()
    {
        StartHost();
        void Note(UITextKeys message) => news.Add($"{message}");
        ClientGenericActions.onRequestFailed += Note;
        Manager.Client.RegisterResponse<RequestRespawnMessage, ResponseRespawnMessage>(GameNetworkingConsts.Respawn);
        void Ask(int timeout) => Manager.Client.SendRequest<RequestRespawnMessage, ResponseRespawnMessage>(
            GameNetworkingConsts.Respawn, default, ClientCharacterActions.ResponseRespawn, timeout);
        Ask(30_000);
        Step(3);
        Manager.Server.RegisterRequest<RequestRespawnMessage, ResponseRespawnMessage>(GameNetworkingConsts.Respawn, (_, _, _) => Task.CompletedTask);
        Ask(0);
        Step(3);
        ClientGenericActions.onRequestFailed -= Note;
        Assert.Equal([nameof(UITextKeys.UI_ERROR_SERVICE_NOT_AVAILABLE), nameof(UITextKeys.UI_ERROR_REQUEST_TIMEOUT)], news);
    }

    [Theory]
    [InlineData(WeaponItemEquipType.DualWieldable, DualWieldRestriction.None, null, false)]
    [InlineData(WeaponItemEquipType.DualWieldable, DualWieldRestriction.MainHandRestricted, null, true)]
    [InlineData(WeaponItemEquipType.DualWieldable, DualWieldRestriction.None, WeaponItemEquipType.DualWieldable, true)]
    [InlineData(WeaponItemEquipType.DualWieldable, DualWieldRestriction.OffHandRestricted, WeaponItemEquipType.DualWieldable, false)]
    [InlineData(WeaponItemEquipType.DualWieldable, DualWieldRestriction.None, WeaponItemEquipType.TwoHand, false)]
    [InlineData(WeaponItemEquipType.OffHandOnly, DualWieldRestriction.None, null, true)]
    [InlineData(WeaponItemEquipType.TwoHand, DualWieldRestriction.None, WeaponItemEquipType.DualWieldable, false)]
    public void A_weapon_goes_to_the_hand_that_suits_it(
        WeaponItemEquipType type, DualWieldRestriction restriction, WeaponItemEquipType? inRightHand, bool isLeftHand)
    {
        var character = new PlayerCharacterData { NonEquipItems = [Weapon("New", type, restriction)] };
        if (inRightHand is { } held)
            character.EquipWeapons = new EquipWeapons { rightHand = Weapon("Held", held, DualWieldRestriction.None) };
        Assert.Equal(isLeftHand, ((RequestEquipWeaponMessage)Equip(character)!).isLeftHand);
    }

    [Fact]
    public void Armour_takes_the_first_free_slot_or_the_last()
    {
        var ring = Make<ArmorType>("Ring");
        ring.equippableSlots = 2;
        var item = new ArmorItem { Name = "Gold ring", armorType = ring };
        GameInstance.AddItems([item]);
        var character = new PlayerCharacterData { NonEquipItems = [CharacterItem.Create(item)] };
        for (byte slot = 0; slot < 3; slot++)
        {
            Assert.Equal(Math.Min(slot, (byte)1), ((RequestEquipArmorMessage)Equip(character)!).equipSlotIndex);
            var worn = CharacterItem.Create(item);
            worn.equipSlotIndex = slot;
            character.EquipItems.Add(worn);
        }
    }

    private static object? Equip(PlayerCharacterData character)
    {
        var handlers = DispatchProxy.Create<IClientInventoryHandlers, Recorder>();
        handlers.RequestEquipItem(character, 1, 0, null, null);
        handlers.RequestEquipItem(character, 0, 0, null, null);
        return Assert.Single(((Recorder)(object)handlers).Asked);
    }

    private static CharacterItem Weapon(string name, WeaponItemEquipType type, DualWieldRestriction restriction)
    {
        var weaponType = Make<WeaponType>(name + "Type");
        (weaponType.equipType, weaponType.dualWieldRestriction) = (type, restriction);
        var item = new WeaponItem { Name = name, weaponType = weaponType };
        GameInstance.AddItems([item]);
        return CharacterItem.Create(item);
    }
}
