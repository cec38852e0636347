using Torvane;

namespace Brevant;

/// <summary>What is to be done here, said when the player arrives, or has grown enough for it.</summary>
public sealed partial class FirstWords : Component
{
    [Authored] private UIGameMessageHandler messages = null!;
    [Authored] private TextWrapper template = null!;
    [Authored] private Line[] lines = [];

    // Elsewhere they make no sense.
    [Authored] private string mapId = "";

    private int heardAt = -1;

    protected override void OnStarted()
    {
        if (FirstSteps.IsOtherGame || BaseGameNetworkManager.CurrentMapInfo?.Id != mapId)
            heardAt = int.MaxValue;
    }

    protected override void OnFrame()
    {
        if (GameInstance.PlayingCharacterEntity is { } player && player.Level > heardAt)
            Say(player.Level);
    }

    private void Say(int level)
    {
        var due = Array.FindAll(lines, line => line.level > heardAt && level >= line.level && (line.endLevel == 0 || level < line.endLevel));
        heardAt = level;
        if (due.Length > 0)
            messages.AddMessage(template).text = string.Join(' ', due.Select(line => LocalizeManager.Instance.GetText(line.key)));
    }

    public partial class Line
    {
        public string key = "";
        public int level;

        /// <summary>From this level on there is something else to do; 0 is never.</summary>
        public int endLevel;
    }
}
