/*
 * Opens a room, starts a battle of four fighters a side, and gives the room's camera to an active
 * controller placed near them.
 */
namespace Showroom;

/// <summary>Two groups that fight by themselves.</summary>
internal static class Arena
{
    public static void Show()
    {
        var camera = Room.Open(new Vector3(0, 6, -13), new Vector3(0, 0.5f, 0));
        var battle = new GameObject("Battle").Add<ArenaBattle>();
        battle.Begin(4);
        var follower = new CameraController { IsActive = true };
        follower.Init(camera);
        follower.SetPosition(new Vector3(0, 3.5f, -8), 4);
    }
}
