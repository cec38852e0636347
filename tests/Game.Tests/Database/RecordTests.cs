/*
 * These tests pin down how records look on the wire. One compares the written bytes with fixed
 * ones, which catches a change that the writer and the reader make together. Another sends a
 * filled record of each database type through both and compares the contents, which catches a
 * member that only one of them knows. The last one keeps apart a list that is missing and one that
 * is empty.
 */
using Engine.Net;
using Engine.Storage;
using Records;

namespace Database;

public class RecordTests : RecordTest
{
    private static readonly byte[] none = [0, 0, 0, 0];

    /// <summary>
    /// Each row holds a record and its bytes from first to last. A member that moves, or is written
    /// in another width, fails its row even if reading it back would still work.
    /// </summary>
    public static TheoryData<INetRecord, byte[]> Forms => new()
    {
        { new CharacterResp(), [1] },
        { new CharactersResp(), none },
        { new GetUserUnbanTimeResp(), [0, 0] },
        { new GetUserUnbanTimeResp { UnbanTime = -1 }, [1, 1] },
        { new GetUserUnbanTimeResp { UnbanTime = 1_700_000_000 }, [0, 0xFB, 0, 0xE2, 0xA7, 0xCA] },
        { new GetUserLevelResp { UserLevel = 255 }, [255] },
        { new ChangeCashReq { UserId = "u", ChangeAmount = -100 }, [2, 0, 117, 0x9C, 255, 255, 255] },
        { new FindGuildNameResp { FoundAmount = (1L << 32) + 1 }, [1, 0, 0, 0, 1, 0, 0, 0] },
        { new ReadStorageItemsResp { Error = UITextKeys.UI_ERROR_OTHER_GUILD_MEMBER_ACCESSING_STORAGE }, [0xA7, .. none] },
        { new ReadStorageItemsResp { Error = UITextKeys.UI_ERROR_MAIL_SEND_NO_RECEIVER }, [0xA5, .. none] },
        { new CommonResp(), [0] },
        { new CommonResp { IsError = true, Message = "x" }, [1, 2, 0, 120] },
        { new GetUserDailyResp(), new byte[10] },
        { new UpdateBuildHomeResp { RoomId = 1, LastClaimTime = 2 }, [1, .. new byte[11], 2, .. new byte[7]] },
        { new GetDailyTaskClaimResp(), [0, 0] },
        { new GetDailyTaskClaimResp { rewardItemIds = [5, 7] }, [2, 0, 5, 0, 0, 0, 7, 0, 0, 0] },
        { new ItemIndexAmountMap { Index = 3, Amount = -1 }, [6, 1] },
        { new UpdatePartyReq { PartyId = 7, ShareExp = true }, [7, 0, 0, 0, 1, 0] },
        { new CreatePartyReq { ShareItem = true, LeaderCharacterId = "a" }, [0, 1, 2, 0, 97] },
        { new GuildResp(), [0] },
        { new ClearCharacterGuildReq { GuildId = 2 }, [0, 0, 2, 0, 0, 0] },
        { new SendMailResp { Error = UITextKeys.UI_ERROR_MAIL_SEND_NO_RECEIVER }, [241, 36] },
        { new UpdateGuildHelpReq { GuildId = 3 }, [3, .. new byte[7]] },
    };

    /// <summary>
    /// The rows are made only when the test runs, so the records needn't be serializable for the
    /// test runner.
    /// </summary>
    [Theory]
    [MemberData(nameof(Forms), DisableDiscoveryEnumeration = true)]
    public void ARecordHasExactlyTheseBytes(INetRecord record, byte[] bytes) => Assert.Equal(bytes, Wire.Write(record));

    [Fact]
    public void EveryRecordComesBackWhole()
    {
        // New record types are found by reflection, so they are tested without being listed here.
        // Each needs a constructor without parameters.
        foreach (var type in typeof(IDatabaseRecord).Assembly.GetTypes().Where(type => type.IsAssignableTo(typeof(IDatabaseRecord)) && !type.IsInterface))
        {
            var record = Activator.CreateInstance(type)!;
            foreach (var member in type.GetProperties())
                member.SetValue(record, Something(member.PropertyType));
            // Records keep data in public fields, too. Static ones, constants among them, aren't
            // part of an instance and a constant can't be set.
            foreach (var member in type.GetFields().Where(field => !field.IsStatic))
                member.SetValue(record, Something(member.FieldType));
            var back = (INetRecord)Activator.CreateInstance(type)!;
            var reader = new NetReader(Wire.Write((INetRecord)record));
            back.Deserialize(reader);
            // The type is compared with itself only to be named when the test fails. Nothing may
            // remain unread, or the writer has written more than the reader knows.
            Assert.Equal((type, false, 0), (type, reader.IsBroken, reader.Remaining));
            // Texts are compared because two objects with equal contents needn't be equal
            // themselves.
            Assert.Equal(Json.ToDatabaseJson(record), Json.ToDatabaseJson(back));
        }
    }

    [Fact]
    public void AMissingStorageIsNotAnEmptyOne()
    {
        var request = new UpdateCharacterReq { CharacterData = new() };
        Assert.Null(Wire.Copy(request).StorageItems);
        // Members that are null are left out of this text, as CharacterData shows, so a visible
        // StorageItems proves that the empty list has come through as a list.
        Assert.Equal("""{"SummonBuffs":[],"StorageItems":[],"DeleteStorageReservation":false}""",
            Json.ToDatabaseJson(Wire.Copy(request with { StorageItems = [] }) with { CharacterData = null }));
        Assert.Throws<NullReferenceException>(() => Wire.Write(new UpdateCharacterReq()));
    }
}
