namespace Torvane;

/// <summary>
/// How a map server keeps its characters. All are saved in one frame, so whatever passes between them stays whole. One round is on
/// its way at a time, and whatever is exchanged with the rest of the cluster travels with a small one of its own.
/// </summary>
public sealed class SavingRounds
{
    // A little before the request itself gives up.
    private const double LongestAnswer = 29;

    // One may happen to share a frame with something that can't be.
    private const int MostRefusals = 5;

    private static readonly int savedRound = GenericUtils.GenerateHashId("SavingRound");

    private readonly DatabaseNetworkManager database;
    private readonly Func<bool, IReadOnlyList<UpdateCharacterReq>> collect;

    // Whoever had the characters before began at another number.
    private int round = GenericUtils.RandomInt(0, int.MaxValue / 2);
    private int lostLinks;
    private int refusals;
    private bool isSavingDue;
    private bool isWholeDue;
    private Task last = Task.CompletedTask;
    private Task lastWhole = Task.CompletedTask;

    /// <param name="collect">
    /// The characters as they are now. True asks for all; for an exchange those are enough who have got or given something since they were
    /// kept. What it asks of the database itself, for buildings or storages, is part of the round.
    /// </param>
    public SavingRounds(DatabaseNetworkManager database, Func<bool, IReadOnlyList<UpdateCharacterReq>> collect)
    {
        (this.database, this.collect) = (database, collect);
        database.Client.Disconnected += (_, _, _) => lostLinks++;
    }

    /// <summary>Somebody else has one of the characters, or the map: this server has to end, and to save nothing more.</summary>
    public bool IsOver { get; private set; }

    /// <summary>After each round, with what the database has now.</summary>
    public event Action<IReadOnlyList<UpdateCharacterReq>>? Kept;

    public bool IsUnderWay => !last.IsCompleted;

    /// <summary>
    /// Saves everybody, unless that is being done or can't be now. An exchange that is under way ends first; others wait, however many
    /// there are.
    /// </summary>
    public void Begin()
    {
        if (!lastWhole.IsCompleted || IsOver || !database.IsClientConnected)
            return;
        if (IsUnderWay)
            SaveSoon(isWhole: true).Forget();
        else
            last = lastWhole = Save(isWhole: true);
    }

    /// <summary>
    /// Changes characters and asks the database in one frame: both is kept or nothing, and then it's given back. The answer may be
    /// missing although it was kept.
    /// </summary>
    /// <param name="change">False if it can't be, as things stand when it's its turn.</param>
    public async Task<(bool IsKept, T? Answer)> Exchange<T>(
        Func<bool> change, [Exchanged] Func<Task<DatabaseApiResult<T>>> ask, Action giveBack) where T : struct
    {
        while (IsUnderWay || isSavingDue || !database.IsClientConnected)
            await (IsUnderWay ? UntilOver() : NextFrame());
        if (IsOver || !change())
            return (false, null);
        IReadOnlyList<UpdateCharacterReq> saves;
        Task<DatabaseApiResult<T>> asking;
        try
        {
            // First, because what is asked without them would be kept alone.
            saves = collect(false);
            asking = ask();
        }
        catch
        {
            giveBack();
            throw;
        }
        var sending = Send(saves);
        last = sending;
        if (await sending != true)
        {
            giveBack();
            // The others' news were in the refused frame, too. Whoever asks for nonsense again and again has no more saved than that.
            SaveSoon(isWhole: false).Forget();
            return (false, null);
        }
        return (true, asking is { IsCompletedSuccessfully: true, Result: { IsSuccess: true } result } ? result.Response : null);
    }

    // Before the next exchange. The one that asked for the last one first cleans up, or takes what it has got.
    private async Task SaveSoon(bool isWhole)
    {
        isWholeDue |= isWhole;
        if (isSavingDue)
            return;
        isSavingDue = true;
        try
        {
            while (IsUnderWay)
                await UntilOver();
            await Wait.Frame;
        }
        finally
        {
            isSavingDue = false;
        }
        (isWhole, isWholeDue) = (isWholeDue, false);
        if (isWhole)
            Begin();
        else if (!IsUnderWay && !IsOver && database.IsClientConnected)
            last = Save(isWhole: false);
    }

    // Whoever waits for somebody else's round has nothing to do with how it went.
    private async Task UntilOver() => await last.ConfigureAwait(ConfigureAwaitOptions.SuppressThrowing | ConfigureAwaitOptions.ContinueOnCapturedContext);

    // The next round is the next try, so this one may fail, but not without a word.
    private async Task Save(bool isWhole)
    {
        try
        {
            var isKept = await Send(collect(isWhole));
            if (!isWhole)
                return;
            refusals = isKept == false ? refusals + 1 : 0;
            IsOver |= refusals == MostRefusals;
        }
        catch (Exception error)
        {
            Log.Error(error, "nobody could be saved");
        }
    }

    /// <summary>False if something that was asked in the same frame couldn't be, null if it never arrived. Nothing was kept then.</summary>
    private async Task<bool?> Send(IReadOnlyList<UpdateCharacterReq> saves)
    {
        if (saves.Count == 0)
            return true;
        var isKept = await AskToKeep(saves);
        if (isKept == true)
            Kept?.Invoke(saves);
        return isKept;
    }

    private async Task<bool?> AskToKeep(IReadOnlyList<UpdateCharacterReq> saves)
    {
        round++;
        foreach (var save in saves)
            save.CharacterData!.SetServerInt32(savedRound, round);
        var (links, due) = (lostLinks, Time.RealNow + LongestAnswer);
        var answers = Task.WhenAll(saves.Select(database.UpdateCharacterAsync));
        await Wait.Until(() => answers.IsCompleted || lostLinks != links || Time.RealNow > due);
        if (!answers.IsCompleted || lostLinks != links || Time.RealNow > due)
            return await WasKept(saves.FirstOrDefault(save => !save.DeleteStorageReservation, saves[0]).CharacterData!) ? true : null;
        // Who is told how a character stands isn't its holder any more.
        IsOver |= answers.Result.Any(answer => answer is { IsError: true, Response.CharacterData: not null });
        return answers.Result[0].IsSuccess;
    }

    // The answer is lost, but the database knows: it carries out in order what it's asked. Somebody who stays is the better witness, as
    // others may have been saved elsewhere since.
    private async Task<bool> WasKept(PlayerCharacterData character)
    {
        while (true)
        {
            await Wait.Until(() => database.IsClientConnected);
            var links = lostLinks;
            var asking = database.ReadCharacterAsync(new() { UserId = character.UserId, CharacterId = character.Id });
            await Wait.Until(() => asking.IsCompleted || lostLinks != links);
            if (asking.IsCompleted && asking.Result is { IsSuccess: true, Response.CharacterData: { } known })
                return known.GetServerInt32(savedRound) == round;
        }
    }

    private static async Task NextFrame() => await Wait.Frame;
}
