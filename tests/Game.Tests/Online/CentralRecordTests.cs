/*
 * Pins the byte layout of the messages exchanged with the central server, then checks what
 * survives a write and a read. The table compares exact bytes, so a changed field order or width
 * fails there. The other tests cover a character list that leaves some data out and a registration
 * that is stamped and hashed on its way.
 */
using Engine.Net;
using Records;
using Torvane.MMO;

namespace Online;

public class CentralRecordTests : RecordTest
{
    /// <summary>
    /// A string is its byte length plus one in two bytes, low byte first, then its text: "ada"
    /// gives 4, 0, 97, 100, 97. Ports take four bytes, so 8000, or 0x1F40, gives 0x40, 0x1F, 0, 0.
    /// Other numbers are packed: 300 gives 241, 60, since 240 + 60 = 300. Signed ones are doubled
    /// first: 500 becomes 1000, or 240 + 2 * 256 + 248, giving 243, 248. The peer's connectionId of
    /// 9 isn't written, and an update of type 3 writes its type alone.
    /// </summary>
    public static TheoryData<INetRecord, byte[]> Forms => new()
    {
        { new RequestUserRegisterMessage { username = "ada", password = "b", email = "" }, [4, 0, 97, 100, 97, 2, 0, 98, 0, 0] },
        { new ResponseUserLoginMessage { message = (UITextKeys)300, unbanTime = -1 }, [241, 60, 0, 0, 0, 0, 1, 1] },
        { new ResponseCharactersMessage(), [0, 0] },
        { new ResponseSelectCharacterMessage { message = UITextKeys.UI_ERROR_CHARACTER_NOT_FOUND }, [24, 0, 0, 0, 0, 0, 0, 0, 0] },
        { new ChannelEntry { id = "1", maxConnections = 500 }, [2, 0, 49, 0, 0, 0, 243, 248] },
        { new CentralServerPeerInfo { connectionId = 9, peerType = CentralServerPeerType.MapServer, networkPort = 8000, refId = "m" },
            [1, 0, 0, 0x40, 0x1F, 0, 0, 0, 0, 2, 0, 109] },
        { new RequestSpawnMapMessage { mapName = "m" }, [0, 0, 2, 0, 109, 0, 0] },
        { new ResponseSpawnMapMessage { message = UITextKeys.UI_ERROR_MAP_SERVER_NOT_READY }, [76] },
        { new UpdateUserCharacterMessage { type = UpdateUserCharacterMessage.UpdateType.Remove, character = new() { id = "c", userId = "u" } },
            [1, 2, 0, 99, 2, 0, 117] },
        { new UpdateUserCharacterMessage { type = (UpdateUserCharacterMessage.UpdateType)3 }, [3] },
        { new MMOWarpMessage { networkAddress = "a", networkPort = 8001 }, [2, 0, 97, 0x41, 0x1F, 0, 0] },
    };

    /// <summary>
    /// With discovery enumeration off, the rows are built when the theory runs rather than when
    /// tests are listed.
    /// </summary>
    [Theory]
    [MemberData(nameof(Forms), DisableDiscoveryEnumeration = true)]
    public void ARecordHasExactlyTheseBytes(INetRecord record, byte[] bytes) => Assert.Equal(bytes, Wire.Write(record));

    [Fact]
    public void ListedCharactersBringWhatIsSeenOfThem()
    {
        var character = new PlayerCharacterData { Id = "c", CharacterName = "Ada" };
        Fill(character);
        var back = Assert.Single(Wire.Copy(new ResponseCharactersMessage { characters = [character] }).characters);
        // Equipped items and public values come through the copy, while carried items and private
        // values arrive empty.
        Assert.Equal(("Ada", 1, 1, 0, 0),
            (back.CharacterName, back.EquipItems.Count, back.PublicFloats.Count, back.NonEquipItems.Count, back.PrivateInts.Count));
        Assert.Equal(character.EquipWeapons.rightHand.dataId, back.EquipWeapons.rightHand.dataId);
    }

    [Fact]
    public void ARegistrationCarriesItsTimeAndAHash()
    {
        // No time is given and the hash is a wrong one; both are replaced during the copy, which
        // is why the result validates.
        var request = Wire.Copy(new RequestAppServerRegisterMessage { peerInfo = new() { peerType = CentralServerPeerType.MapServer }, hash = "old" });
        Assert.InRange(request.time, DateTimeOffset.UtcNow.ToUnixTimeSeconds() - 5, DateTimeOffset.UtcNow.ToUnixTimeSeconds());
        Assert.True(request.ValidateHash());
        // One second more breaks the hash, so the time is covered by it. The with expression
        // changes a copy, leaving request valid for the next check.
        Assert.False((request with { time = request.time + 1 }).ValidateHash());
        Assert.False((request with { hash = "" }).ValidateHash());
    }
}
