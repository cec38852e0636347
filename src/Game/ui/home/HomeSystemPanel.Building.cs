/*
 * Shows the room under construction and counts down its time. DisplayBuildingRoom starts the
 * display; OnFrame then keeps the time under the room and calls UpdateBuildTime, which starts
 * SendCompletedBuildProcess once the time is up. While isSending is true, OnFrame leaves the
 * countdown alone. OnBuildRoomCompleted clears it and shows the finished room.
 */
using Torvane;

namespace Brevant;

// The room that is being built, and how long it still takes.
public partial class HomeSystemPanel
{
    private const int BelowRoom = 20;
    private const int MillisecondsToRead = 500;
    private const int MillisecondsToNextTry = 30_000;

    public GameObject buildTimeObject = null!;
    public TextWrapper buildTimeText = null!;

    private bool isSending;
    /// <summary>
    /// Last value written, so the text changes once a second and not each frame. No countdown gives
    /// -1, so that value forces the next write.
    /// </summary>
    private long shownSeconds = -1;

    public void DisplayBuildingRoom()
    {
        if (Player is not { BuildRoomId: not 0 } player || !roomDataDict.TryGetValue(player.BuildRoomId, out var room))
            return;
        buildTimeObject.SetActive(true);
        shownSeconds = -1;
        UpdateBuildTime();
        if (room.buildingPrefab is { } site)
            room.Show(site);
    }

    public void UpdateBuildTime()
    {
        var done = Player?.BuildCompletedTime ?? 0;
        if (done == 0)
            return;
        // What is left is rounded up to whole seconds: 15,000,000 ticks, or 1.5 seconds, read as
        // 2.
        var left = done - AppController.TimeNow.Ticks;
        if (left < 0)
        {
            buildTimeText.text = LocalizeManager.Instance.GetText("TEXT_BUILD_COMPLETED");
            SendCompletedBuildProcess().Forget();
        }
        else if ((left + TimeSpan.TicksPerSecond - 1) / TimeSpan.TicksPerSecond is var seconds && seconds != shownSeconds)
        {
            shownSeconds = seconds;
            buildTimeText.text = ShortTime.Tell(TimeSpan.FromSeconds(seconds));
        }
    }

    public async Task SendCompletedBuildProcess()
    {
        // Set before the first await, or the next frame would start a second request.
        isSending = true;
        try
        {
            await Wait.Milliseconds(MillisecondsToRead);
            if (Player is { } player)
                await player.AskServer(player.CallServerBuildRoomCompleted);
            // Who was refused, or heard nothing, is done later.
            if (isSending)
                await Wait.Milliseconds(MillisecondsToNextTry);
        }
        finally
        {
            // Runs after an exception too; otherwise OnFrame would stop counting for good.
            isSending = false;
        }
    }

    public void OnUpdateBuildHomeSystem(UpdateBuildHomeResp response)
    {
        if (response.RoomId == 0)
            return;
        if (roomDataDict.ContainsKey(response.RoomId))
            DisplayBuildingRoom();
        else
            Log.Error($"OnUpdateBuildHomeSystem failed: room id {response.RoomId} not found");
    }

    public void OnBuildRoomCompleted(int roomId)
    {
        // Cleared before the id is looked at, so an answer with room 0 also ends the wait.
        isSending = false;
        if (roomId == 0)
            return;
        if (roomDataDict.ContainsKey(roomId))
            DisplayBuildCompleted(roomId);
        else
            Log.Error($"OnBuildRoomCompleted failed: room id {roomId} not found");
    }

    public void DisplayBuildCompleted(int roomId)
    {
        // The time stays visible while the player still has a room under construction.
        if (Player is { BuildRoomId: 0 })
            buildTimeObject.SetActive(false);
        if (!roomDataDict.TryGetValue(roomId, out var room))
            return;
        if (FindEntry(roomId) is not { } entry)
        {
            Log.Error($"DisplayBuildCompleted failed: room id {roomId} not found!");
            return;
        }
        Keep(room, entry);
        DisplayRoom(room);
    }

    protected override void OnFrame()
    {
        base.OnFrame();
        // The popup can vanish without CloseDetail; the room's sign would then stay selected.
        if (chosen is not null && !detailPopup.Exists())
            ForgetChosen();
        if (Player is not { BuildRoomId: not 0 } player)
            return;
        // The rooms only find their places once the panel is seen.
        if (roomDataDict.TryGetValue(player.BuildRoomId, out var room))
            buildTimeObject.Transform.Position = room.Image.Transform.Position - new Vector3(0, BelowRoom, 0);
        if (!isSending)
            UpdateBuildTime();
    }
}
