/*
 * Fixes the exact bytes that records take on the network, since both ends must agree on them.
 * Forms pairs records with their bytes, and one theory writes them, reads them back and writes
 * them again. Items, characters, guilds and calls for help have tests of their own, where the form
 * depends on the kind of item or a payload, or where order and defaults matter. The last test
 * feeds counts that can't be true. A change to what a record sends has to be made in Serialize, in
 * Deserialize and in the bytes here.
 */
using Engine.Net;
using Engine.Storage;

namespace Records;

public class WireFormTests : RecordTest
{
    /// <summary>
    /// Packed ints are doubled, and negative ones take the odd numbers: 3 is 6, -1 is 1, -5 is 9.
    /// Floats take four bytes, 1 being 0, 0, 128, 63. Some rows hold values that mustn't be sent:
    /// Score 7 without its field option, the guildName and channelId of the first ChatMessage, the
    /// level of a member who is removed.
    /// </summary>
    public static TheoryData<INetRecord, byte[]> Forms => new()
    {
        { CharacterAttribute.Create(3, 300), [6, 242, 104] },
        { CharacterCurrency.Create(-1, 0), [1, 0] },
        { CharacterSkill.Create(1, 2), [2, 4] },
        { new CharacterHotkey { hotkeyId = "a", type = HotkeyType.Item, relateId = "" }, [2, 0, 97, 2, 0, 0] },
        { CharacterDataInt32.Create(-5, 300), [9, 242, 104] },
        { CharacterDataBoolean.Create(1, true), [2, 1] },
        { CharacterDataFloat32.Create(1, 1), [2, 0, 0, 128, 63] },
        { new EquipWeapons(), [16, 0, 0, 16, 0, 0] },
        { new CharacterBuff { id = "b", type = BuffType.StatusEffect, dataId = 1, level = 2, buffRemainsDuration = 1 }, [2, 0, 98, 4, 2, 4, 0, 0, 128, 63] },
        { new CharacterSkillUsage { type = SkillUsageType.UsableItem, dataId = 1, coolDownRemainsDuration = 1 }, [2, 2, 0, 0, 128, 63] },
        { new CharacterSummon { id = "c", dataId = 9 }, [2, 0, 99, 0] },
        {
            new CharacterSummon { type = SummonType.Skill, dataId = 1, summonRemainsDuration = 1,
                objectId = 5, level = 2, exp = 3, currentHp = 4, currentMp = 6 },
            [0, 0, 1, 2, 0, 0, 128, 63, 5, 4, 6, 8, 12]
        },
        { new CharacterSummon { type = SummonType.Custom, dataId = 1, objectId = 5 }, [0, 0, 254, 2, 5, 0, 0, 0, 0] },
        {
            new CharacterQuest { dataId = 1, randomTasksIndex = 2, isComplete = true, completeTime = 1, objectiveCompleted = { [1] = 1, [2] = 0, [3] = -1 } },
            [2, 2, 1, 0, 2, 0, 3, 2, 2, 4, 0, 6, 1, 0]
        },
        { new GuildListEntry { Id = 1, GuildName = "g", Level = 2, Score = 7 }, [2, 2, 0, 103, 4, 0] },
        {
            new GuildListEntry { Id = 1, GuildName = "g", Level = 2, FieldOptions = GuildListFieldOptions.Score
                | GuildListFieldOptions.MaxMembers, Score = 7, MaxMembers = 9 },
            [2, 2, 0, 103, 4, 241, 24, 14, 18]
        },
        { new ChatMessage { message = "m", guildId = -1, guildName = "no", channelId = 4 }, [0, 2, 0, 109, .. new byte[12], 1, 0, 0, 0] },
        { new ChatMessage { channel = ChatChannel.Guild, guildId = 5, guildName = "g", channelId = 5 }, [4, .. new byte[14], 10, 2, 0, 103, 10, 0, 0, 0] },
        { new FormattedGameMessage { format = (UIFormatKeys)3, args = ["a", "", "c"] }, [3, 3, 0, 0, 0, 2, 0, 97, 0, 0, 2, 0, 99] },
        { new UpdateGuildMessage { type = UpdateGuildMessage.UpdateType.Terminate, id = 1 }, [8, 2] },
        {
            new UpdateGuildMessage { type = UpdateGuildMessage.UpdateType.SetGuildRole, id = 1, guildRole = 3,
                guildRoleData = new() { roleName = "r", canKick = true, shareExpPercentage = 9 } },
            [4, 2, 3, 2, 0, 114, 0, 1, 0, 9]
        },
        { new UpdatePartyMessage { type = UpdatePartyMessage.UpdateType.Setting, id = 300, shareItem = true }, [2, 44, 1, 0, 0, 0, 1] },
        { new UpdateSocialMemberMessage { type = UpdateSocialMemberMessage.UpdateType.Remove, socialId = 1,
            character = new() { id = "x", level = 5 } }, [2, 2, 2, 0, 120] },
        { new UpdateSocialMembersMessage { id = 1 }, [2, 0, 0, 0, 0] },
        { new RequestHelpToGuildMemberMessage { GuildId = 1, CharacterId = "a" }, [1, 0, 0, 0, 2, 0, 97] },
        { new RequestEmptyMessage(), [] },
        { new BuildingSaveData { EntityId = 5, IsLocked = true }, [0, 0, 0, 0, 5, 0, 0, 0, .. new byte[8], 1, .. new byte[33]] },
        { new PartyData(7, true, false, ""), [7, 0, 0, 0, 0, 0, 1, 0, 0, 0, 0, 0, .. new byte[25], 1, 0] },
    };

    /// <summary>
    /// The rows are made when the test runs, not while tests are being listed.
    /// </summary>
    [Theory]
    [MemberData(nameof(Forms), DisableDiscoveryEnumeration = true)]
    public void A_record_has_exactly_these_bytes_and_comes_back_from_them(INetRecord record, byte[] bytes)
    {
        Assert.Equal(bytes, Wire.Write(record));
        // The cast keeps a struct in one box, so what Deserialize fills in is what gets written
        // again.
        var back = (INetRecord)Activator.CreateInstance(record.GetType())!;
        var reader = new NetReader(bytes);
        back.Deserialize(reader);
        Assert.Equal((false, 0), (reader.IsBroken, reader.Remaining));
        // Bytes are compared and not members, because members that weren't sent can't come back.
        Assert.Equal(bytes, Wire.Write(back));
    }

    [Fact]
    public void An_item_sends_what_its_kind_has()
    {
        var sword = new CharacterItem
        {
            id = "s",
            dataId = Sword.DataId,
            level = 2,
            amount = 1,
            equipSlotIndex = 3,
            durability = 1,
            exp = 4,
            lockRemainsDuration = 1,
            expireTime = 5,
            randomSeed = 6,
            ammo = 7,
            sockets = [8, -9],
            version = 1,
        };
        // The float 1, which is the value of both durability and lockRemainsDuration.
        byte[] one = [0, 0, 128, 63];
        Assert.Equal(
            [6, 2, 0, 115, 0, 10, .. Id(Sword), 4, 2, 3, .. one, .. one, 8, 2, 16, 17, 12, 14, 1],
            Wire.Write(sword));
        Assert.Equal(Json.ToJson(sword), Json.ToJson(Wire.Copy(sword)));

        // The first byte depends on the kind: 2 for armor, 8 for a pet, 0 for a potion, and 6 for
        // the sword above.
        Assert.Equal([2, 8, 0], new[] { Vest, Pet, (BaseItem)Potion }.Select(item => Wire.Write(CharacterItem.Create(item))[0]));
        Assert.Equal(
            [8, 0, 0, 0, 0, .. Id(Pet), 2, 2, 0, 0, 0, 0, 0, 18, 1],
            Wire.Write(new CharacterItem { dataId = Pet.DataId, level = 1, amount = 1, exp = 9, version = 1 }));

        // With an amount of 0 there is no item to describe: 16 and the id are sent, the rest
        // isn't.
        sword.amount = 0;
        Assert.Equal([16, 2, 0, 115], Wire.Write(sword));
        // Reading an empty item into a used one must clear amount and sockets, or the old item
        // would show through; version isn't touched and stays 1.
        var loaded = new CharacterItem { version = 1, amount = 5, sockets = { 1 } };
        loaded.Deserialize(new NetReader([16, 0, 0]));
        Assert.Equal((0, 0, 1), (loaded.amount, loaded.sockets.Count, loaded.version));
    }

    [Fact]
    public void A_new_character_is_nothing_but_zeros()
    {
        var bytes = Wire.Write(new PlayerCharacterData());
        // The expected array is at least 110 long, so a record that got shorter fails, as does one
        // with a byte other than 0.
        Assert.Equal(new byte[Math.Max(110, bytes.Length)], bytes); // what is added makes it longer
    }

    [Fact]
    public void A_guild_comes_back_with_its_order()
    {
        var guild = new GuildData(7, "Wolves", "a", Game.SocialSystemSetting.GuildMemberRoles) { gold = 1, score = 2, options = "{}", rank = 3 };
        guild.AddMember(new SocialCharacterData { id = "c", level = 3, currentHp = 5, maxWater = 6 }, 2);
        guild.AddMember(new SocialCharacterData { id = "b" });
        guild.SetSkillLevel(5, 1);
        var copy = Wire.Copy(guild);
        Assert.Equal(Wire.Write(guild), Wire.Write(copy));
        // Members come back in the order they joined; c before b shows that nothing sorts them.
        Assert.Equal(["a", "c", "b"], copy.GetMemberIds());
        // The database form has to carry as much as the wire does, and the bytes serve to compare
        // the two.
        Assert.Equal(Wire.Write(guild), Wire.Write(Json.FromJson<GuildData>(Json.ToDatabaseJson(guild))!));
        Assert.Equal((2, 5, 1, 5), (copy.GetMemberRole("c"), copy.GetMemberRole("b"), copy.GetSkillLevel(5), copy.GetMember("c").currentHp));
    }

    [Fact]
    public void A_call_for_help_names_the_item()
    {
        var request = new GuildRequestHelpData
        {
            RequestId = 1,
            CharacterId = "a",
            PlayerHelpList = { "b", "c" },
            RequestTime = new DateTime(2030, 1, 2, 3, 4, 5, DateTimeKind.Utc)
        };
        Assert.Null(request.GetObject<GuildRequestItemPayload>());
        request.InitPayload(new GuildRequestItemPayload { ItemDataId = 42 });
        Assert.Equal("{\"ItemDataId\":42}", request.payload);
        var bytes = Wire.Write(request);
        // The payload is kept as JSON text but sent as a plain int, low byte first, and GetObject
        // must still work on the copy.
        Assert.Equal([42, 0, 0, 0], bytes[^4..]);
        var copy = Wire.Read<GuildRequestHelpData>(bytes);
        // DateTime equality ignores the kind, so that is compared by itself.
        Assert.Equal((42, request.RequestTime, DateTimeKind.Utc),
            (copy.GetObject<GuildRequestItemPayload>()!.ItemDataId, copy.RequestTime, copy.RequestTime.Kind));
        Assert.Equal(["b", "c"], copy.PlayerHelpList);
        // A Build request leaves the payload's four bytes out, even though InitPayload has filled
        // it.
        request.GuildHelpType = GuildHelpType.Build;
        Assert.Equal(bytes.Length - 4, Wire.Write(request).Length);
    }

    /// <summary>
    /// 200 and two billion entries are more than the bytes left could hold, and -1 is no count at
    /// all. The reader must end up broken, with no attribute made.
    /// </summary>
    [Theory]
    [InlineData(200)]
    [InlineData(2_000_000_000)]
    [InlineData(-1)]
    public void A_count_that_can_not_be_makes_no_entries(int count)
    {
        var bytes = Wire.Write(writer =>
        {
            // The 88 zeros are the members ahead of the attributes. Whoever adds one there must
            // raise this number, or the count would be read as part of something else.
            writer.WriteRaw(new byte[88]);
            writer.WritePackedInt(count);
        });
        var character = new PlayerCharacterData();
        var reader = new NetReader(bytes);
        character.Deserialize(reader);
        Assert.Equal((true, 0), (reader.IsBroken, character.Attributes.Count));
    }

    /// <summary>
    /// The length of a packed int depends on its value, so the bytes of an id are worked out and
    /// not typed in.
    /// </summary>
    private static byte[] Id(BaseItem item) => Wire.Write(writer => writer.WritePackedInt(item.DataId));
}
