/*
 * Leads the match by the event clock from one state to the next. FindNextEvent sets nextEventTime,
 * which the other states rely on, so StartUpdate calls it first. AnnounceNextEvent and Idle wait
 * for that hour and keep the map empty; WarStart lays out the safe area, WarEarly lets players in,
 * and WarIdle goes on until time is up or fewer than two are alive. WinnerAnnounce leaves a pause,
 * and WarEnd looks for the next event once the hour has passed.
 */
namespace Torvane;

// What happens when. All hours are those of the event clock.
public partial class BattleRoyaleController
{
    private const float delayAnnouncement = 600;
    /// <summary>
    /// Minute of the hour before the event from which it is announced; Idle repeats the
    /// announcement every 600 seconds.
    /// </summary>
    private const int FirstAnnouncement = 31;
    private const int DaysOfWeek = 7;

    private int gameMode;
    /// <summary>
    /// Hour of the day, or -1 if the map has no event hours; no clock shows that, so the match
    /// never opens.
    /// </summary>
    private int nextEventTime;
    /// <summary>
    /// Makes rewards double. It holds for one match, from WarStartEnter to the next Reset.
    /// </summary>
    private bool isExtra;

    public bool IsItTheTime()
    {
        var now = VydData.TimeNow;
        // Both minutes are included: with 0 and 30 the match is open until the end of minute 30.
        return !mapInfo.IsSkipped(now) && now.Hour == nextEventTime && now.Minute >= mapInfo.StartMinute && now.Minute <= mapInfo.EndMinute;
    }

    public bool IsItTheEnd() => !IsItTheTime() || alivePlayerList.Count < 2;

    /// <summary>The first one that can still be joined, today or on a later day.</summary>
    public int GetNextEventTime()
    {
        var now = VydData.TimeNow;
        // Day 7 is today's weekday again, needed when today's hours are past and the other days
        // are skipped.
        for (var day = 0; day <= DaysOfWeek; day++)
        {
            foreach (var hour in mapInfo.EventTimes)
            {
                // With 10 as AllowToJoinMinute, the event at 14 is still found at 14:09, but at
                // 14:10 the search goes on to a later one. The first match in the order of
                // EventTimes is taken, so the hours have to ascend.
                var canStillJoin = day > 0 || hour > now.Hour || hour == now.Hour && now.Minute < mapInfo.AllowToJoinMinute;
                if (canStillJoin && !mapInfo.IsSkipped(now.Date.AddDays(day).AddHours(hour)))
                    return hour;
            }
        }
        return mapInfo.EventTimes.FirstOrDefault(-1);
    }

    /// <summary>Seconds.</summary>
    public float GetSafeAreaReduceDuration() => (mapInfo.EndMinute - mapInfo.StartMinute - mapInfo.FinalMinute) * 60f;

    protected override void AddStates(StateManager<BattleRoyaleState> state)
    {
        state.AddProcess(BattleRoyaleState.Start, StartUpdate);
        state.AddProcess(BattleRoyaleState.AnnounceNextEvent, AnnounceNextEventUpdate);
        state.AddEnterMessage(BattleRoyaleState.Idle, IdleEnter);
        state.AddProcess(BattleRoyaleState.Idle, IdleUpdate);
        state.AddEnterMessage(BattleRoyaleState.WarStart, WarStartEnter);
        state.AddProcess(BattleRoyaleState.WarEarly, WarEarlyUpdate);
        state.AddEnterMessage(BattleRoyaleState.WarIdle, WarIdleEnter);
        state.AddProcess(BattleRoyaleState.WarIdle, WarIdleUpdate);
        state.AddEnterMessage(BattleRoyaleState.WinnerAnnounce, WinnerAnnounceEnter);
        state.AddProcess(BattleRoyaleState.WinnerAnnounce, WinnerAnnounceUpdate);
        state.AddProcess(BattleRoyaleState.WarEnd, WarEndUpdate);
    }

    private void StartUpdate()
    {
        FindNextEvent();
        var now = VydData.TimeNow;
        // A server that starts while this hour's event can still be joined goes straight to Idle,
        // which opens it if its minutes have come.
        state!.Change(now.Hour == nextEventTime && !mapInfo.IsSkipped(now) ? BattleRoyaleState.Idle : BattleRoyaleState.AnnounceNextEvent);
    }

    private void AnnounceNextEventUpdate()
    {
        var now = VydData.TimeNow;
        // Before the event, the day that counts is the one it starts on: for an event at 0
        // o'clock, 23:40 plus an hour falls on the next day.
        var isSkipped = mapInfo.IsSkipped(now.Hour == nextEventTime ? now : now.AddHours(1)); // it's meant for a later day
        if (now.Hour == nextEventTime && !isSkipped)
        {
            state!.Change(BattleRoyaleState.Idle);
            return;
        }
        ExpelPlayers();
        // Adding 23 steps back one hour without going below zero: 20 gives 19, and 0 gives 23.
        if (isSkipped || now.Hour != (nextEventTime + 23) % 24 || now.Minute < FirstAnnouncement)
            return;
        AnnounceNextEvent();
        state!.Change(BattleRoyaleState.Idle);
    }

    private void IdleEnter()
    {
        IsEnd = false;
        // Done on the way into a match rather than at its end, so that scores and ladder last
        // through WinnerAnnounce and WarEnd.
        Reset();
    }

    private void Reset()
    {
        isExtra = scoreChanged = false;
        timer = areaTimer = 0;
        gameMode = notInEventTime;
        GameData = new();
        playerDict.Clear();
        alivePlayerList.Clear();
    }

    private void IdleUpdate()
    {
        gameMode = IsItTheTime() ? inMainEventTime : notInEventTime;
        if (gameMode == inMainEventTime)
        {
            state!.Change(BattleRoyaleState.WarStart);
            return;
        }
        if (IsDue(delayAnnouncement))
            AnnounceNextEvent();
        ExpelPlayers();
    }

    private void WarStartEnter()
    {
        var now = VydData.TimeNow;
        Log.Info($"Start Battle Royale: {now}");
        if (!mapInfo.IsUnder120)
            SendSystemAnnounce(TextFormat.Format(mapInfo.StartMessage, mapInfo.AllowToJoinMinute));
        // Has to be set here, as Reset cleared it on entering Idle.
        isExtra = now.Hour == mapInfo.ExtraHour;
        var points = mapInfo.SpawnPoints;
        // One spawn point by chance becomes the centre, or the map's start if there are none.
        var centre = points.Length > 0 ? points[SharedRandom.Range(0, points.Length)] : mapInfo.StartPosition;
        GameData.SafeAreaCenter = new(centre.X, centre.Z);
        safeAreaController.GameObject.SetActive(true);
        // From minute 0 to 30 with a FinalMinute of 5, the duration is (30 - 0 - 5) * 60 = 1500
        // seconds.
        safeAreaController.Init(centre.X, centre.Z, mapInfo.SafeAreaStartScale, mapInfo.SafeAreaEndScale, GetSafeAreaReduceDuration());
        safeAreaController.IsStart = true;
        timer = 0;
        state!.Change(BattleRoyaleState.WarEarly);
    }

    private void WarEarlyUpdate()
    {
        // Must come before AreaUpdate, which expels whoever isn't in alivePlayerList and so would
        // turn newcomers away.
        RegisterPlayers();
        AreaUpdate();
        UpdateLadderIfChanged();
        // With 10 as the limit, players are taken in until 10:59. The number of living isn't asked
        // here, so the first to arrive doesn't end the match by being alone.
        if (VydData.TimeNow.Minute <= mapInfo.AllowToJoinMinute)
            return;
        UpdateLadder();
        state!.Change(BattleRoyaleState.WarIdle);
    }

    private void WarIdleEnter()
    {
        // Entry is over: those in the match get its current data, and whoever came too late goes
        // home.
        foreach (var player in Players)
        {
            if (alivePlayerList.Contains(player.Id))
                Manager.SendBattleRoyaleStatus(player.ConnectionId, BattleRoyaleMessage.CurrentData);
            else
                Expel(player);
        }
    }

    private void WarIdleUpdate()
    {
        // Runs before the test for the end, so that deaths of this round already count.
        AreaUpdate();
        if (IsItTheEnd())
            state!.Change(BattleRoyaleState.WinnerAnnounce);
        else
            UpdateLadderIfChanged();
    }

    private void WinnerAnnounceUpdate()
    {
        timer += Time.UnscaledDelta;
        if (timer >= mapInfo.DelayBeforeEndTime)
            state!.Change(BattleRoyaleState.WarEnd);
    }

    private void WarEndUpdate()
    {
        ExpelPlayers();
        // A match may be decided early, say at 14:12; waiting for 15:00 keeps the same event from
        // opening twice.
        if (VydData.TimeNow.Hour == nextEventTime)
            return;
        timer = 0;
        FindNextEvent();
        state!.Change(BattleRoyaleState.AnnounceNextEvent);
    }

    private void FindNextEvent()
    {
        nextEventTime = GetNextEventTime();
        Log.Info($"Next Event Start at {nextEventTime}:00.");
    }

    private void AnnounceNextEvent()
    {
        // Such a map sends neither this announcement nor the one at the start.
        if (mapInfo.IsUnder120)
            return;
        var text = TextFormat.Format(mapInfo.NextEventMessage, nextEventTime);
        SendSystemAnnounce(nextEventTime == mapInfo.ExtraHour ? $"{text} {mapInfo.ExtraEventMessage}" : text);
    }
}
