using Torvane;

namespace Brevant;

/// <summary>What is to be done here, said when the player arrives, or has grown enough for it.</summary>
public sealed partial class FirstWords : Component
{
    [Authored] private UIGameMessageHandler messages = null!;
    [Authored] private TextWrapper template = null!;
    [Authored] private Line[] lines = [];

    private int heardAt = -1;

    protected override void OnStarted()
    {
        if (FirstSteps.IsOtherGame)
            heardAt = int.MaxValue;
    }

    protected override void OnFrame()
    {
        if (GameInstance.PlayingCharacterEntity is { } player && player.Level > heardAt)
            Say(player.Level);
    }

    private void Say(int level)
    {
        var due = Array.FindAll(lines, line => IsDue(line, level));
        heardAt = level;
        if (due.Length == 0)
            return;
        messages.AddMessage(template).text = string.Join(' ', due.Select(line => TextFormat.Format(LocalizeManager.Instance.GetText(line.key), line.endLevel)));
        foreach (var greeting in due.Where(line => line.isGreeting))
            FoundOut.Note(greeting.key);
    }

    private bool IsDue(Line line, int level) =>
        line.mapId == BaseGameNetworkManager.CurrentMapInfo?.Id
        && line.level > heardAt && level >= line.level && (line.endLevel == 0 || level < line.endLevel)
        && line.since?.IsTrueOf(GameInstance.PlayingCharacter) != false
        && line.until?.IsTrueOf(GameInstance.PlayingCharacter) != true
        && !FoundOut.Knows(line.isGreeting ? line.key : line.untilHeard);

    public partial class Line
    {
        public string key = "";

        /// <summary>Elsewhere it makes no sense.</summary>
        public string mapId = "";

        public int level;

        /// <summary>From this level on there is something else to do; 0 is never.</summary>
        public int endLevel;

        /// <summary>For whoever has done that.</summary>
        public LaterDescription? since;

        /// <summary>For whoever hasn't done it yet.</summary>
        public LaterDescription? until;

        /// <summary>A greeting elsewhere: whoever has been there needn't be sent.</summary>
        public string untilHeard = "";

        /// <summary>For who comes there for the first time.</summary>
        public bool isGreeting;
    }
}
