using Engine.Net;

namespace Net;

/// <summary>What travels, byte by byte where peers rely on it.</summary>
public sealed class MessageTests
{
    private static string Bytes(INetRecord record)
    {
        var writer = new NetWriter();
        record.Serialize(writer);
        return Convert.ToHexString(writer.Written);
    }

    public static TheoryData<INetRecord, string> Records => new()
    {
        { new RequestEquipWeaponMessage { nonEquipIndex = 3, equipWeaponSet = 1, isLeftHand = true }, "060101" },
        { new RequestAcceptGuildInvitationMessage { guildId = 5, inviterId = "c1" }, "0A03006331" },
        { new RequestSendMailMessage { gold = 100 }, "00000000000064000000" },
        { new RequestDismantleItemsMessage { selectedIndexes = [1] }, "010001000000" },
        { new ResponseCashShopInfoMessage { message = UITextKeys.UI_ERROR_NOT_LOGGED_IN, cash = 9 }, "21" },
        { new ResponseCashShopInfoMessage { cash = 1, cashShopItemIds = [1, -1] }, "0002020000000201" },
        { new ResponseAvailableIconsMessage { message = UITextKeys.UI_ERROR_NOT_LOGGED_IN, iconIds = [7] }, "21010007000000" },
        { new ResponseMailListMessage { onlyNewMails = true }, "0100000000" },
        { new HitRegisterMessage { RandomSeed = -1, Hits = [new() { TriggerIndex = 1, SpreadIndex = 2, ObjectId = 240, HitBoxIndex = 3 }] },
            "01010000000102F003" + new string('0', 24) },
        { new MapInfo { enablePkRules = true, disableDueling = true, pvpMode = PvpMode.GuildPvp }, "0100010003" },
    };

    [Theory]
    [MemberData(nameof(Records))]
    public void Records_have_these_bytes(INetRecord record, string bytes) => Assert.Equal(bytes, Bytes(record));

    [Fact]
    public void Every_record_reads_what_it_wrote()
    {
        var types = typeof(ResponseMessage).Assembly.GetTypes().Where(type =>
            typeof(INetRecord).IsAssignableFrom(type) && !type.IsAbstract && (type.Name.StartsWith("Request") || type.Name.StartsWith("Response"))).ToList();
        Assert.True(types.Count > 130);
        foreach (var type in types)
        {
            var record = (INetRecord)Activator.CreateInstance(type)!;
            foreach (var field in type.GetFields())
                field.SetValue(record, Sample(field.FieldType) ?? field.GetValue(record));
            if (record is ResponseMessageWithData answer)
                answer.message = UITextKeys.NONE;
            var writer = new NetWriter();
            record.Serialize(writer);
            var copy = (INetRecord)Activator.CreateInstance(type)!;
            var reader = new NetReader(writer.ToArray());
            copy.Deserialize(reader);
            Assert.True(!reader.IsBroken && reader.Remaining == 0, type.Name);
            Assert.Equal(Bytes(record), Bytes(copy));
        }
    }

    private static object? Sample(Type type) => Type.GetTypeCode(type) switch
    {
        TypeCode.Boolean => true,
        TypeCode.String => "Ĥ",
        TypeCode.Byte when type.IsEnum => Enum.ToObject(type, 1),
        TypeCode.Int32 when !type.IsEnum => -70_000,
        TypeCode.Byte => (byte)200,
        _ => type == typeof(int[]) ? new[] { 1, -2 } : type == typeof(List<int>) ? new List<int> { 3, -4 } : null,
    };
}
