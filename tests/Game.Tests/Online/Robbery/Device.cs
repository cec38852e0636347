/*
 * Drives one simulated client in an endless round: find a map through the central server, play
 * there at random, rest, and begin again. Each wait ends on an answer, a lost connection or a time
 * limit, because servers are killed and stalled at any moment. Failures therefore come back as
 * null or false and lead to the next round instead of an exception. The owner is shared with his
 * other devices: it records who plays and when the bank last changed, which is how the robbery
 * knows that a player is back.
 */
using Engine.Net;
using Torvane.MMO;

namespace Online;

/// <summary>Signs in for a townsman, plays until something ends that, and comes back.</summary>
internal sealed class Device(Townsman owner, int centralPort)
{
    /// <summary>
    /// In seconds of real time. Without it, a server that stands still but keeps its connection
    /// would hold the device forever.
    /// </summary>
    private const double LongestAnswer = 20;

    private readonly Random random = new();
    private readonly CentralNetworkManager central = new GameObject("Device").Add<CentralNetworkManager>();
    private LightPlayer? player;

    /// <summary>
    /// Shown in the complaint when the robbery waits in vain, so each step sets it before it begins
    /// to wait.
    /// </summary>
    public string State { get; private set; } = "";

    /// <summary>
    /// Called at each turn of the main loop; there is no player before the first successful choice.
    /// </summary>
    public void Live() => player?.Live();

    /// <summary>
    /// Never completes; the caller starts it and forgets it.
    /// </summary>
    public async Task Play()
    {
        while (true)
        {
            if (await FindWay() is { } port)
                await PlayAt(port);
            // Who has been thrown out by his other device leaves it alone for a while.
            State = $"rests ({State})";
            // If another device has taken over the owner, this one waits 3 to 12 seconds,
            // otherwise 0.7. Equal waits would have both throwing each other out without either
            // getting to play.
            await Wait.UnscaledMilliseconds(owner.Playing is null || owner.Playing == this ? 700 : random.Next(3000, 12_000));
        }
    }

    // As the game does it: sign in, choose, and only then leave the central server.
    private async Task<int?> FindWay()
    {
        State = "looks for the central server";
        // The connection may still stand if the last attempt ended before a map was entered.
        if (!central.IsClient)
            central.StartClient("127.0.0.1", centralPort);
        await Until(() => central.IsClientConnected || !central.IsClient);
        State = "signs in";
        var login = await Ask<ResponseUserLoginMessage>(callback => central.RequestUserLogin(owner.Name, owner.Name, callback));
        // A missing answer is null and fails this pattern just as a refusal does.
        if (login is not { message: UITextKeys.NONE })
        {
            State += $": {login?.message}";
            return null;
        }
        State = "chooses";
        var way = await Ask<ResponseSelectCharacterMessage>(callback => central.RequestSelectCharacter("", owner.Name, callback));
        if (way is not { message: UITextKeys.NONE })
        {
            State += $": {way?.message}";
            return null;
        }
        // Made anew with the token of this sign-in.
        player = new LightPlayer(login.userId, owner.Name, login.accessToken);
        return way.networkPort;
    }

    private async Task PlayAt(int port)
    {
        // Each turn is one map. When the map sends the player on, Way holds the next port; when
        // the connection was lost instead, Way is null and the loop ends.
        for (int? next = port; next is { } here; next = player.Way?.networkPort)
        {
            player = player!.Return();
            State = $"enters {here}";
            var entering = player.Enter(here);
            // Waiting also ends after the time limit, so the next line checks completion before it
            // reads the result.
            await Until(() => entering.IsCompleted || !player.IsRunning);
            if (!entering.IsCompletedSuccessfully || !entering.Result)
                break;
            // Only now, as the map has let the player in. After a failed entry the central
            // connection is kept for the next attempt.
            central.StopClient();
            owner.Playing = this;
            // Counts each map entered, so a walk through a portal adds one as well.
            owner.Arrivals++;
            State = $"plays at {here}";
            // Goes on until the map is lost or sends the player elsewhere. Turns 0 and 1 are a
            // deposit and a withdrawal, later ones are drawn at random.
            for (var turn = 0; player.IsConnected && player.Way is null; turn++)
            {
                // Who comes begins with the bank: that needs the whole cluster.
                if (await Do(turn < 2 ? turn : random.Next(13)))
                    owner.LastExchange = Time.RealNow;
            }
        }
        player!.Leave();
    }

    /// <summary>True if the bank has changed.</summary>
    private async Task<bool> Do(int what)
    {
        // Numbers 0 to 12 are drawn and ten of them have a case, so 10, 11 and 12 all go to the
        // default: taking things from the chest happens three times in 13. Only the two bank cases
        // return their result; for the others the answer doesn't matter, as a refusal is part of
        // the game.
        switch (what)
        {
            case 0:
                return await Ask<RequestDepositUserGoldMessage, ResponseDepositUserGoldMessage>(
                    GameNetworkingConsts.DepositUserGold, new() { gold = random.Next(1, 100) });
            case 1:
                return await Ask<RequestWithdrawUserGoldMessage, ResponseWithdrawUserGoldMessage>(
                    GameNetworkingConsts.WithdrawUserGold, new() { gold = random.Next(1, 100) });
            case 2:
                var receiver = owner.Friends[random.Next(owner.Friends.Count)];
                await Ask<RequestSendMailMessage, ResponseSendMailMessage>(GameNetworkingConsts.SendMail,
                    new() { receiverName = receiver.Name, title = "Hello", content = "For you", gold = random.Next(1, 100) });
                break;
            case 3:
                // Takes what the letters bring before asking for their deletion.
                await Ask<EmptyMessage, ResponseClaimAllMailsItemsMessage>(GameNetworkingConsts.ClaimAllMailsItems, default);
                await Ask<EmptyMessage, ResponseDeleteAllMailsMessage>(GameNetworkingConsts.DeleteAllMails, default);
                break;
            case 4:
                await Ask<RequestOpenStorageMessage, ResponseOpenStorageMessage>(GameNetworkingConsts.OpenStorage, new() { storageType = StorageType.Player });
                break;
            case 5:
                // One of the first six places of the bag, whatever is there; -1 names no
                // particular place in the chest.
                await Ask<RequestMoveItemToStorageMessage, ResponseMoveItemToStorageMessage>(GameNetworkingConsts.MoveItemToStorage, new()
                {
                    storageType = StorageType.Player,
                    storageOwnerId = player!.UserId,
                    inventoryItemIndex = random.Next(6),
                    inventoryItemAmount = 1,
                    storageItemIndex = -1,
                });
                break;
            case 6:
                await Ask<RequestDepositGuildGoldMessage, ResponseDepositGuildGoldMessage>(
                    GameNetworkingConsts.DepositGuildGold, new() { gold = random.Next(1, 100) });
                break;
            case 7:
                await Ask<RequestWithdrawGuildGoldMessage, ResponseWithdrawGuildGoldMessage>(
                    GameNetworkingConsts.WithdrawGuildGold, new() { gold = random.Next(1, 100) });
                break;
            case 8:
                await UseGuildChest();
                break;
            case 9:
                await Ask<EmptyMessage, ResponseCloseStorageMessage>(GameNetworkingConsts.CloseStorage, default);
                break;
            // Things come out more often than they go in through case 5.
            default:
                await Ask<RequestMoveItemFromStorageMessage, ResponseMoveItemFromStorageMessage>(GameNetworkingConsts.MoveItemFromStorage, new()
                {
                    storageType = StorageType.Player,
                    storageOwnerId = player!.UserId,
                    storageItemIndex = random.Next(6),
                    storageItemAmount = 1,
                    inventoryItemIndex = -1,
                });
                break;
        }
        return false;
    }

    // Only one member has it open at a time, so a visit is worth some things.
    private async Task UseGuildChest()
    {
        // The visit goes on even if somebody else has the chest open; the moves are then just
        // asked for in vain.
        await Ask<RequestOpenStorageMessage, ResponseOpenStorageMessage>(GameNetworkingConsts.OpenStorage, new() { storageType = StorageType.Guild });
        for (var i = 0; i < 6; i++)
        {
            if (random.Next(2) == 0)
                await Ask<RequestMoveItemToStorageMessage, ResponseMoveItemToStorageMessage>(GameNetworkingConsts.MoveItemToStorage, new()
                {
                    storageType = StorageType.Guild,
                    storageOwnerId = Robbery.GuildId,
                    inventoryItemIndex = random.Next(6),
                    inventoryItemAmount = 1,
                    storageItemIndex = -1,
                });
            else
                await Ask<RequestMoveItemFromStorageMessage, ResponseMoveItemFromStorageMessage>(GameNetworkingConsts.MoveItemFromStorage, new()
                {
                    storageType = StorageType.Guild,
                    storageOwnerId = Robbery.GuildId,
                    storageItemIndex = random.Next(6),
                    storageItemAmount = 1,
                    inventoryItemIndex = -1,
                });
        }
    }

    /// <summary>
    /// Asks the map server. True only if an answer came in time and was a success; a lost
    /// connection, a change of map or the time limit give false.
    /// </summary>
    private async Task<bool> Ask<TRequest, TResponse>(ushort type, TRequest request)
        where TRequest : INetRecord, new()
        where TResponse : ResponseMessage, new()
    {
        var answer = player!.TryAsk<TRequest, TResponse>(type, request);
        await Until(() => answer.IsCompleted || !player.IsConnected || player.Way is not null);
        // The task may still be running here, and reading its result would block the main loop
        // that has to complete it.
        return answer.IsCompletedSuccessfully && answer.Result;
    }

    /// <summary>
    /// Asks the central server. Null stands for a timeout, a lost connection or no answer within
    /// the limit; a refusal is returned as it is, so callers must look at its message.
    /// </summary>
    private async Task<T?> Ask<T>(Func<ResponseCallback<T>, bool> ask) where T : class
    {
        T? answer = null;
        var isAnswered = false;
        // The flag is separate from the answer because a timeout is an answer too, with null in
        // it.
        ask((_, code, response) => (answer, isAnswered) = (code == ResponseCode.Timeout ? null : response, true));
        await Until(() => isAnswered || !central.IsClient);
        return answer;
    }

    /// <summary>
    /// Returns in either case, so callers must check afterwards what has happened.
    /// </summary>
    private static async Task Until(Func<bool> holds)
    {
        var end = Time.RealNow + LongestAnswer;
        await Wait.Until(() => holds() || Time.RealNow > end);
    }
}
