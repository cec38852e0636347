/*
 * Feeds the server movement reports as a player's own device would send them and checks what a
 * descent does to his life. The constructor builds the ground and a cliff, puts the guest near the
 * edge and confirms the teleport. Each test then walks him down through Claim, which writes one
 * report, hands it to the server's reader and advances the world by the same 50 ms.
 */
using Engine.Net;
using Engine.Space;

namespace Living;

/// <summary>Somebody whose own device moves him goes over the edge of a cliff of 12.5 m, or down a stair as high.</summary>
public sealed class FallTests : VillageTest
{
    private const double Frame = 0.05;
    private const float Height = 12.5f;

    private readonly PlayerCharacterEntity guest;
    /// <summary>
    /// Time of the last report in milliseconds. It starts from the server's clock and grows by 50
    /// with each Claim, so reports stay in order.
    /// </summary>
    private long timestamp;

    public FallTests()
    {
        Place(new Vector3(0, -0.5f, 0), new Vector3(200, 1, 200));
        // The block spans x from 40 to 60 with its top at 12.5, so the edge is at x = 60.
        Place(new Vector3(50, Height / 2, 0), new Vector3(20, Height, 20));
        guest = EnterPlayer("Bob", 77, isMovedByOwner: true);
        guest.GetDatabase()!.stats.baseStats = new() { hp = 1000, moveSpeed = 5 };
        // Rebuilds the cached stats, so the 1000 life and the speed of 5 count from here on.
        guest.ForceMakeCaches();
        guest.Teleport(new Vector3(59, Height, 0), Quaternion.Identity, false);
        timestamp = Manager.ServerTimestamp;
        Claim(new Vector3(59, Height, 0), MovementState.IsTeleport | MovementState.IsGrounded);
    }

    [Theory]
    [InlineData(MovementState.None, MovementState.IsGrounded)]
    [InlineData(MovementState.IsGrounded, MovementState.IsGrounded)]
    [InlineData(MovementState.None, MovementState.None)]
    public void AFallHurtsWhateverOnesOwnDeviceSays(MovementState inTheAir, MovementState below)
    {
        // 0.2 m in 50 ms is 4 m/s, below his speed of 5.
        for (var x = 59.2f; x < 61; x += 0.2f)
            Claim(new Vector3(x, Height, 0), x < 60 ? MovementState.IsGrounded : inTheAir);
        for (var y = Height; y > 0; y -= 0.5f)
            Claim(new Vector3(61, y, 0), inTheAir);
        for (var i = 0; i < 10; i++)
            Claim(new Vector3(61, 0, 0), below);
        // About half of the 1000 is lost.
        Assert.InRange(guest.CurrentHp, 480, 540);
    }

    [Fact]
    public void AStairDoesNoHarm()
    {
        for (var i = 0; i < 50; i++)
            Place(new Vector3(60.15f + i * 0.3f, (Height - i * 0.25f) / 2, 0), new Vector3(0.3f, Height - i * 0.25f, 5));
        for (var x = 59f; x < 80; x += 0.25f)
            Claim(new Vector3(x, Math.Clamp(Height - MathF.Floor((x - 60) / 0.3f) * 0.25f, 0, Height), 0), MovementState.IsGrounded);
        Assert.Equal(1000, guest.CurrentHp);
        Assert.InRange(guest.Transform.Position.Y, 0, 0.1f);
    }

    private static void Place(Vector3 position, Vector3 size)
    {
        var item = new GameObject("ground");
        // The position is the middle of the box, so callers pass half the height to stand it on
        // the ground.
        item.Transform.Position = position;
        item.Add<BoxCollider>().Size = size;
    }

    private void Claim(Vector3 position, MovementState state)
    {
        timestamp += (long)(Frame * 1000);
        var writer = new NetWriter();
        writer.WriteByte((byte)state);
        writer.WriteByte(0);
        writer.WriteVector3(position);
        writer.WritePackedInt(0);
        guest.Movement!.ReadClientStateAtServer(timestamp, new NetReader(writer.ToArray()));
        Step(1, Frame);
    }
}
