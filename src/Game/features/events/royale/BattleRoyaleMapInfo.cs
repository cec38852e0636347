namespace Torvane;

/// <summary>Everybody against everybody on ground that gets smaller. The last one standing wins.</summary>
// In one part, because a second one would make its settings travel.
public class BattleRoyaleMapInfo : EventMapInfo
{
    /// <summary>Each is used before any is used again. One of them is also where the safe ground shrinks to.</summary>
    public Vector3[] spawnPoints = [];

    /// <summary>Hours of the event clock, from the first to the last.</summary>
    public int[] EventTimes = [];

    public int StartMinute;
    public int EndMinute = 15;

    /// <summary>So long the smallest ground stays as it is.</summary>
    public int FinalMinute = 1;

    public int AllowToJoinMinute = 5;

    /// <summary>Its match gives everything twice.</summary>
    public int ExtraHour = 18;

    public SkipDateTime[] SkipDateTimes = [];

    /// <summary>Seconds between the winner's name and the way home.</summary>
    public float DelayBeforeEndTime = 60;

    /// <summary>For those up to level 120, in place of those above.</summary>
    public bool IsUnder120;

    public int lowestLevelUnder120 = 50;

    /// <summary>A kill gives some of them.</summary>
    public BaseSkill[] BuffSkills = [];

    public BaseSkill[] InitialBuffSkills = [];
    public float SafeAreaStartScale = 1200;
    public float SafeAreaEndScale = 30;
    public string WinnerMessage = ServerSentences.RoyaleIsWon;
    public string StartMessage = ServerSentences.RoyaleHasStarted;
    public string NextEventMessage = ServerSentences.RoyaleWillBegin;
    public string ExtraEventMessage = ServerSentences.RoyaleGivesTwice;
    public ItemAmount participateRewardItem;
    public ItemAmount winRewardItem;
    public ItemAmount killRewardItem;

    private readonly Queue<Vector3> spawnPointQueue = [];

    public Vector3[] SpawnPoints => spawnPoints;

    public override string Opening => StartMessage;

    public override void GetRespawnPoint(
        IPlayerCharacterData playerCharacterData, out WarpPortalType portalType, out string mapName, out Vector3 position, out bool overrideRotation,
        out Vector3 rotation)
    {
        (portalType, mapName, overrideRotation) = (WarpPortalType.Default, "", true);
        if (spawnPointQueue.Count == 0)
        {
            Vector3[] points = spawnPoints.Length > 0 ? [.. spawnPoints] : [StartPosition];
            points.Shuffle();
            Array.ForEach(points, spawnPointQueue.Enqueue);
        }
        position = spawnPointQueue.Dequeue();
        rotation = FaceMiddle(position, spawnPoints);
    }

    public override bool IsOpenFor(int level, DateTime now) =>
        (IsUnder120 ? level >= lowestLevelUnder120 && level <= highestLevelUnder120 : level > highestLevelUnder120)
        && !IsSkipped(now) && EventTimes.Contains(now.Hour) && now.Minute <= AllowToJoinMinute;

    public override DateTime FindEnd(DateTime now) => now.Date.AddHours(now.Hour).AddMinutes(EndMinute + 1);

    public bool IsSkipped(DateTime time) => Array.Exists(SkipDateTimes, skipped => skipped.Day == (int)time.DayOfWeek && skipped.Hour == time.Hour);

    public BaseSkill? GetRandomBuff() => BuffSkills.Length == 0 ? null : BuffSkills[SharedRandom.Range(0, BuffSkills.Length)];

    public override void PrepareRelatesData()
    {
        base.PrepareRelatesData();
        GameInstance.AddSkills(BuffSkills);
        GameInstance.AddSkills(InitialBuffSkills);
        GameInstance.AddItems((ItemAmount[])[participateRewardItem, winRewardItem, killRewardItem]);
    }

    protected override bool IsSameSide(BasePlayerCharacterEntity player, EntityInfo target) => false;

    /// <summary>An hour of the week without a match.</summary>
    public struct SkipDateTime()
    {
        /// <summary>0 is Sunday.</summary>
        public int Day;

        public int Hour = 19;
    }
}
