/*
 * Plays a map server whose characters move gold at random, so that a kill can strike in the middle
 * of an exchange. Run connects to the service and starts Play, which takes all characters, prints
 * ready, and then in each frame passes gold around, may start a visit to the bank or the mail, and
 * begins saving rounds. Visits go through SavingRounds, which gets the characters to save from
 * Collect and reports what was kept to KeptGoods. Standard output is the line to the parent
 * process, which waits for ready and counts the lines that say kept.
 */
using System.Globalization;
using Torvane.MMO;

namespace Database;

/// <summary>
/// A map server without a map: its characters pass gold around, bring it to the bank and fetch more than there is, and send each
/// other mail.
/// </summary>
public sealed class BankMap
{
    public const int Users = 10;
    public const int CharactersOfUser = 20;
    public const int FirstGold = 1000;

    private const int MostExchanges = 4;

    private readonly List<PlayerCharacterData> characters = [];
    /// <summary>
    /// Characters with a visit under way. PickFree passes them over, Collect includes them, and
    /// their number limits new visits.
    /// </summary>
    private readonly HashSet<PlayerCharacterData> busy = [];
    private readonly Random random = new();
    private readonly DatabaseNetworkManager database = new GameObject("Map").Add<DatabaseNetworkManager>();
    private readonly SavingRounds rounds;
    private readonly KeptGoods kept = new();

    private BankMap()
    {
        database.holderName = DatabaseNetworkManager.MakeHolderName("bank");
        rounds = new SavingRounds(database, Collect);
        // What a round has kept becomes what Collect compares the characters with.
        rounds.Kept += kept.Keep;
    }

    public static int Run(string port)
    {
        MainLoop.Reset();
        BankStore.TellFaults();
        new GameObject("Game").Add<GameInstance>().IsEnabled = false;
        var map = new BankMap();
        map.database.StartClient("127.0.0.1", int.Parse(port, CultureInfo.InvariantCulture));
        // Runs up to its first wait here and goes on inside MainLoop.Run, which returns once Play
        // quits the loop.
        map.Play().Forget();
        MainLoop.Run();
        return 0;
    }

    private async Task Play()
    {
        await Wait.Until(() => database.IsClientConnected);
        await TakeAll();
        // Printed after all characters are there, because the parent blocks on this line before it
        // goes on.
        Console.WriteLine("ready");
        var next = 0.0;
        while (!rounds.IsOver)
        {
            // Rounds begin at least 0.1 seconds apart and don't overlap.
            if (Time.RealNow >= next && !rounds.IsUnderWay)
            {
                rounds.Begin();
                next = Time.RealNow + 0.1;
            }
            // These passes ask no database. Giver and receiver may be the same character, which
            // changes nothing in the end.
            for (var i = 0; i < 20; i++)
                Pass(PickFree(), PickFree(), random.Next(100));
            // Visit marks its character as busy before it first waits, so this count is up to date
            // in the next frame.
            if (busy.Count < MostExchanges)
                Visit(PickFree()).Forget();
            await Wait.Frame;
        }
        Console.WriteLine("over");
        MainLoop.Quit();
    }

    private async Task TakeAll() => await Task.WhenAll(Enumerable.Range(0, Users).Select(TakeAll));

    // Those of a user, who comes first. Answers may be late or lost.
    private async Task TakeAll(int user)
    {
        var name = $"user{user}";
        // The answer to the creation is ignored, as it may be lost although the user was made;
        // finding the name is what ends the loop. After a restart the users exist and nothing is
        // created.
        while ((await Ask(() => database.FindUsernameAsync(new() { Username = name }))).FoundAmount == 0)
            await database.CreateUserLoginAsync(new() { Username = name, Password = name });
        var userId = (await Ask(() => database.ValidateUserLoginAsync(new() { Username = name, Password = name }))).UserId!;
        // The ids are fixed by user and index, so a repeat after a lost answer asks for the same
        // characters again and not for more gold.
        while ((await Ask(() => database.ReadCharactersAsync(new() { UserId = userId }))).List!.Count < CharactersOfUser)
        {
            await Task.WhenAll(Enumerable.Range(0, CharactersOfUser).Select(i => database.CreateCharacterAsync(
                new() { UserId = userId, CharacterData = new() { Id = $"{name}-{i}", CharacterName = $"{name}-{i}", Gold = FirstGold } })));
        }
        var taken = await Task.WhenAll(Enumerable.Range(0, CharactersOfUser).Select(i => Ask(() =>
            database.ReadCharacterAsync(new() { UserId = userId, CharacterId = $"{name}-{i}", ForceClearCache = true }))));
        characters.AddRange(taken.Select(answer => answer.CharacterData!));
    }

    /// <summary>
    /// Repeats the question, a frame apart, until it succeeds, without any limit. It therefore
    /// suits questions that may be asked twice, such as reads, and not changes of gold.
    /// </summary>
    private static async Task<T> Ask<T>(Func<Task<DatabaseApiResult<T>>> question)
    {
        while (true)
        {
            if (await question() is { IsSuccess: true } answer)
                return answer.Response;
            await Wait.Frame;
        }
    }

    /// <summary>
    /// A whole round takes all characters, another one those that are busy or differ from what was
    /// last kept. The copies are made in one go without a wait, so both sides of a pass are in the
    /// same state, and later passes don't touch what is being sent.
    /// </summary>
    private List<UpdateCharacterReq> Collect(bool isWhole) =>
        [.. characters
            .Where(character => isWhole || busy.Contains(character) || !kept.AreThoseOf(character))
            .Select(character => new UpdateCharacterReq { CharacterData = character.CloneTo(new PlayerCharacterData()) })];

    private async Task Visit(PlayerCharacterData character)
    {
        busy.Add(character);
        var (gold, user) = (random.Next(1, 500), character.UserId);
        // An exchange consists of a change to the character, a request to the service and the
        // reverse of the change. Case 0 brings gold to the bank, 1 fetches it, 2 mails it to the
        // user of a free character, and the rest opens a mail. As the character is busy meanwhile,
        // no pass can spend gold that the reverse has to take back.
        var isKept = random.Next(4) switch
        {
            0 => (await rounds.Exchange(() => Change(character, -gold), () => database.ChangeGoldAsync(new() { UserId = user, ChangeAmount = gold }),
                () => Change(character, gold))).IsKept,
            1 => (await rounds.Exchange(() => Change(character, gold), () => database.ChangeGoldAsync(new() { UserId = user, ChangeAmount = -gold }),
                () => Change(character, -gold))).IsKept,
            2 => (await rounds.Exchange(
                () => Change(character, -gold), () =>
                    database.SendMailAsync(new() { ReceiverId = PickFree().UserId, Mail = new() { Gold = gold } }), () => Change(character, gold))).IsKept,
            _ => await OpenMail(character),
        };
        if (isKept)
            Console.WriteLine("kept");
        busy.Remove(character);
    }

    private async Task<bool> OpenMail(PlayerCharacterData character)
    {
        var user = character.UserId;
        var list = (await database.MailListAsync(new() { UserId = user })).Response.List;
        // A failed answer, a list without unclaimed mail and a mail without gold all end here as
        // not kept.
        if (list?.Find(entry => !entry.IsClaim) is not { } entry
            || (await database.GetMailAsync(new() { MailId = entry.Id, UserId = user })).Response.Mail is not { Gold: > 0 and var gold })
            return false;
        // The claim and the gold of the character have to be stored together, because
        // BankStore.Count leaves out claimed mails: one without the other would change the sum.
        return (await rounds.Exchange(
            () => Change(character, gold), () => database.UpdateClaimMailItemsStateAsync(new() { MailId = entry.Id, UserId = user }), () =>
                Change(character, -gold))).IsKept;
    }

    private static void Pass(PlayerCharacterData from, PlayerCharacterData to, int gold)
    {
        // The receiver gets something only if the giver had enough, and nothing is awaited in
        // between, so no save sees half a pass.
        if (Change(from, -gold))
            Change(to, gold);
    }

    private static bool Change(PlayerCharacterData character, int gold)
    {
        // With 50 gold a change of -80 is refused and leaves the 50 as they are.
        if (character.Gold + gold < 0)
            return false;
        character.Gold += gold;
        return true;
    }

    // Who waits for an answer does nothing else.
    private PlayerCharacterData PickFree()
    {
        // Ends soon, since at most 4 of the 200 characters are busy. The list must be filled
        // before the first call.
        while (true)
        {
            var character = characters[random.Next(characters.Count)];
            if (!busy.Contains(character))
                return character;
        }
    }
}
