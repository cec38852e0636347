/*
 * Plays a second player in a process that moves only when it is given a turn. Run builds the
 * guest, whose constructor starts the game and joins, then Play steps the world by the seconds
 * each turn brings, takes at most one order and answers with what has changed. An order is a plain
 * string kept in task: fights, bouts and running duels act in each turn, while the rest goes
 * through Try about twice a second until the order is emptied or replaced. Callbacks of the game
 * write what they see into fields, which Report turns into named states and compares with those
 * sent before.
 */
using System.Globalization;
using Engine.Storage;

namespace Play;

/// <summary>
/// A process of its own: another player, who joins a host, does what he is told and says what he sees, as far as it has changed.
/// </summary>
public sealed class Guest
{
    /// <summary>
    /// The last state sent for each subject. Report compares with it and sends only the
    /// differences.
    /// </summary>
    private readonly Dictionary<string, string> said = [];
    private readonly LanRpgNetworkManager manager;
    private readonly PlayerCharacterData character;
    private readonly Chronicle chronicle;
    private readonly GuestTurns turns;
    private readonly List<BaseMonsterCharacterEntity> foes = [];
    private AutomaticPlayer? player;
    private Fighter? fighter;
    private BasePlayerCharacterEntity? duelist;
    /// <summary>
    /// The current order. It stays until a new one replaces it or its case in Try empties it.
    /// </summary>
    private string task = "";
    private double nextTry;
    private double nextReport;
    private string errors = "0";
    private string heard = "";
    private string told = ""; // below the hero
    /// <summary>
    /// Holds all chat since the start, because heard keeps only the latest message and would lose
    /// one of two that arrive between reports.
    /// </summary>
    private string heardSoFar = "";
    private string dialog = "";
    private int lies;
    private string duel = "none";
    /// <summary>
    /// Set once and then kept, see FollowFirstBlow.
    /// </summary>
    private string firstBlow = "";
    private int blowsStruck;
    private int blowsMet;
    private bool isLeftHand;
    private PartyInvitationData? party;
    private GuildInvitationData? guild;

    /// <summary>
    /// The order counts: clock, data folder and state are set before the main scene opens, the loop
    /// runs until the menu is there, and only then is the manager fetched. The listeners and the
    /// link's turns are in place before Join, so nothing that joining sets off is missed.
    /// </summary>
    private Guest(int rtt, DateTimeOffset now, string className, string name)
    {
        Log.ToConsole = false;
        Log.Written += line =>
        {
            Console.Error.WriteLine(line);
            // Only the latest error is kept, drawn together into one line. Until there is one, the
            // state reads "0".
            if (line.Kind >= Engine.LogKind.Error)
                errors = $"{line}".ReplaceLineEndings(" ");
        };
        MainLoop.Reset();
        Time.Provider = new SteppedTime(now);
        AppFolders.Data = Directory.CreateTempSubdirectory("brevant-guest").FullName;
        GameInstance.CurrentState = AppState.InitialGame;
        Scenes.Open("Main");
        while (!IsInMenu)
            MainLoop.Step(0.05);
        manager = (LanRpgNetworkManager)BaseGameNetworkManager.Singleton!;
        chronicle = new Chronicle(manager);
        ClientGenericActions.onClientReceiveFormattedGameMessage += (_, words) => told = string.Join(' ', words);
        ClientGenericActions.onClientReceiveChatMessage += message => heardSoFar += $"{heard = message.message} | ";
        ClientPartyActions.onNotifyPartyInvitation += invitation => party = invitation;
        ClientGuildActions.onNotifyGuildInvitation += invitation => guild = invitation;
        character = PlayTest.NewCharacter(className, name);
        manager.startType = GameStartType.Client;
        manager.Client.WaitsForLink = true;
        turns = manager.GameObject.Add<GuestTurns>();
        (turns.Client, turns.Rtt) = (manager.Client, rtt);
        Join();
    }

    /// <summary>Nobody can join from elsewhere.</summary>
    private static bool IsInMenu => GameInstance.Singleton.Exists() && Scenes.Active.Name == GameInstance.Singleton.HomeSceneName;

    private static BasePlayerCharacterEntity? Hero => GameInstance.PlayingCharacterEntity;

    /// <summary>The nearest other player who isn't the host's.</summary>
    private static BasePlayerCharacterEntity Other =>
        Scenes.FindAll<BasePlayerCharacterEntity>().First(player => player != Hero && player.CharacterName != "Ada");

    private static PlayerCharacterVendingComponent Stall(BasePlayerCharacterEntity player) => player.Get<PlayerCharacterVendingComponent>()!;

    /// <summary>
    /// The ticks set where the guest's clock starts, with no offset from UTC. Run comes back once
    /// the turns have ended, and stops the client before it deletes the temporary data folder.
    /// </summary>
    public static int Run(int rtt, long ticks, string className, string name)
    {
        var guest = new Guest(rtt, new(ticks, TimeSpan.Zero), className, name);
        guest.Play();
        guest.manager.StopClient();
        Directory.Delete(AppFolders.Data, true);
        return 0;
    }

    /// <summary>One blow, at whoever stands where.</summary>
    public static void Strike(BasePlayerCharacterEntity hero, BaseCharacterEntity target, ref bool isLeftHand)
    {
        // Target and look come before the aim, which is worked out for the attack that follows.
        // The hand goes by reference through both calls, so the caller has to keep it from one
        // blow to the next.
        hero.SetTargetEntity(target);
        hero.SetLookRotation(Angles.LookRotation(MapPlane.Along(target.EntityTransform.Position - hero.EntityTransform.Position)));
        hero.AimPosition = hero.GetAttackAimPosition(ref isLeftHand);
        hero.Attack(ref isLeftHand);
    }

    private void Play()
    {
        // A null from Await ends the game. Within a turn the world moves first, then the watchers
        // look at the result, and only then does the hero act, so his deeds take effect in a later
        // turn.
        while (turns.Await() is { } seconds)
        {
            MainLoop.Step(seconds);
            FollowDuels();
            FollowFirstBlow();
            // One order a turn at most, and it replaces the former even if that isn't done.
            // Setting nextTry to 0 lets it be tried in this same turn.
            if (turns.Orders.TryDequeue(out var order))
            {
                task = order;
                nextTry = 0;
            }
            // These three need to act in each turn. When a bout has no hero yet or a duel hasn't
            // started, the chain falls through to Try, which has no case for them and so just
            // waits.
            if (task == "fight")
                (player ??= new AutomaticPlayer()).Update();
            else if (task.StartsWith("bout ", StringComparison.Ordinal) && Hero.Exists())
                Bout(Enum.Parse<Manner>(task[5..]));
            else if (task == "duel" && Hero?.Dueling is { DuelingStarted: true, DuelingCharacter: { } rival })
                Fighter.Duel(rival);
            else if (Time.RealNow >= nextTry)
                Try();
            // The answer goes out in each turn, and is empty when no report is due.
            turns.Answer(Time.RealNow >= nextReport ? Report() : []);
        }
    }

    private void Bout(Manner manner)
    {
        // The fighter is made once with this list and isn't handed the foes again, so the list is
        // refilled in place instead of being replaced.
        foes.Clear();
        foes.AddRange(Scenes.FindAll<BaseMonsterCharacterEntity>());
        (fighter ??= new Fighter(foes, isArcher: character.DataId == BaseGameData.MakeDataId("Hunter"))).Act(manner);
    }

    // The start menu has forgotten whom it had chosen.
    private void Join()
    {
        manager.selectedCharacter = character;
        manager.StartGame();
    }

    /// <summary>
    /// After the order "offer" has gone through, this reads "1 and 30": one item and the gold.
    /// </summary>
    private static string Offer(BasePlayerCharacterEntity? player) =>
        player is null ? "nothing" : $"{player.Dealing.DealingItems.Count} and {player.Dealing.DealingGold}";

    // An order is carried out again and again, because what it needs may still be on its way.
    private void Try()
    {
        nextTry = Time.RealNow + 0.5;
        // Comes before the check for a hero, because there is none in the menu. An active network
        // means that joining is already under way.
        if (task == "join" && IsInMenu && !manager.IsNetworkActive)
            Join();
        if (!Hero.Exists())
            return;
        // Auto combat would act beside the order, so it is switched off before anything is carried
        // out.
        if (BasePlayerCharacterController.Singleton is PlayerCharacterController { AutoCombat: true } controller)
            controller.SetAutoCombat(false);
        // A case whose condition fails does nothing and is tried again half a second later. Cases
        // that empty the task are done once, the others repeat until a new order comes, so what
        // they do has to bear repeating.
        switch (task)
        {
            case "walk":
                Hero.PointClickMovement(new Vector3(54, 5.3f, 45));
                break;
            case "pick up":
                Hero.CallServerPickupNearbyItems();
                break;
            // FindIndex gives -1 when there is no armour, and then the case isn't taken, so the
            // order waits until some is in the bag.
            case "wear" when Hero.NonEquipItems.ToList().FindIndex(item => item.GetArmorItem() is not null) is >= 0 and var index:
                GameInstance.ClientInventoryHandlers!.RequestEquipItem(Hero, index, Hero.EquipWeaponSet, null, null);
                break;
            // Storing takes two tries: this one asks for the storage to be opened, and a later
            // one, once it is open, moves the first filled slot with its whole amount.
            case "store" when GameInstance.OpenedStorageType != StorageType.Player:
                GameInstance.ClientStorageHandlers!.RequestOpenStorage(new() { storageType = StorageType.Player }, null);
                break;
            case "store" when Hero.NonEquipItems.ToList().FindIndex(item => item.NotEmptySlot()) is >= 0 and var index:
                GameInstance.ClientStorageHandlers!.RequestMoveItemToStorage(
                    new()
                    {
                        storageType = StorageType.Player,
                        storageOwnerId = Hero.Id,
                        inventoryItemIndex = index,
                        inventoryItemAmount = Hero.NonEquipItems[index].amount,
                        storageItemIndex = -1
                    }, null);
                task = "";
                break;
            case "build" when Hero.NonEquipItems.ToList().FindIndex(item => item.GetItem() is BuildingItem) is >= 0 and var index:
                Hero.Building.CallServerConstructBuilding(index, Hero.EntityTransform.Position + new Vector3(0, 0, 2), default, 0);
                break;
            case "open" when Scenes.FindAll<StorageEntity>().FirstOrDefault() is { IsOpen: false } chest:
                chest.OnActivate();
                break;
            case var knock when knock.StartsWith("try ", StringComparison.Ordinal): // a password at every lock
                // "try 1234" sends 1234 to each locked building, both as a door and as a storage,
                // so the kind of building needn't be known.
                foreach (var building in Scenes.FindAll<BuildingEntity>().Where(building => building.IsLocked))
                {
                    Hero.Building.CallServerOpenDoor(building.ObjectId, knock[4..]);
                    Hero.Building.CallServerOpenStorage(building.ObjectId, knock[4..]);
                }
                task = "";
                break;
            case "ride" when Hero.PassengingVehicleEntity is null:
                Scenes.FindAll<VehicleEntity>().FirstOrDefault(vehicle => vehicle.Seats.Count > 1)?.OnActivate();
                break;
            case "drive": // back, where the way is known to be free
                Hero.KeyMovement(-Vector3.UnitZ, MovementState.Forward);
                break;
            case "get off":
                Hero.CallServerExitVehicle();
                break;
            case "talk":
                // Taken off before it is put on, because the case runs again and again and Hear
                // would otherwise be called several times for one dialog.
                Hero.NpcAction.onShowNpcDialog -= Hear;
                Hero.NpcAction.onShowNpcDialog += Hear;
                Scenes.FindAll<NpcEntity>().MinBy(npc => Vector3.DistanceSquared(npc.EntityTransform.Position, Hero.EntityTransform.Position))?.OnActivate();
                break;
            case "run and greet": // once, as soon as one can
                // Undoes the half second's wait, so that the distance is looked at in each turn
                // and the greeting falls into the first one that is near enough.
                nextTry = 0;
                var person = Scenes.FindAll<NpcEntity>()
                    .FirstOrDefault(npc => npc.Identity.IsSpawned && npc.EntityTitle.StartsWith("Mira", StringComparison.Ordinal));
                if (person is null)
                    break;
                Hero.PointClickMovement(person.EntityTransform.Position);
                if (!Hero.IsGameEntityInDistance(person, person.GetActivatableDistance()))
                    break;
                Hero.NpcAction.onShowNpcDialog += Hear;
                person.OnActivate();
                task = "";
                break;
            case var whom when whom.StartsWith("visit ", StringComparison.Ordinal):
                if (Scenes.FindAll<NpcEntity>().FirstOrDefault(npc => npc.Title.StartsWith(whom[6..], StringComparison.Ordinal)) is not { } friend)
                    break;
                Errand.GoNear(friend.EntityTransform.Position);
                task = "";
                break;
            case var way when way.StartsWith("go near ", StringComparison.Ordinal):
                // "go near 54 5.3 45" becomes the place (54, 5.3, 45). The invariant culture keeps
                // the point a decimal point on any machine.
                var at = Array.ConvertAll(way[8..].Split(' '), number => float.Parse(number, CultureInfo.InvariantCulture));
                Errand.GoNear(new(at[0], at[1], at[2]));
                task = "";
                break;
            case var work when work.StartsWith("seek ", StringComparison.Ordinal):
                if (Hero.Quests.FirstOrDefault(quest => quest.GetQuest()?.Id == work[5..]) is not { } entry)
                    break;
                Errand.Go(Brevant.QuestPlaces.Of(entry));
                task = "";
                break;
            case var answer when answer.StartsWith("answer ", StringComparison.Ordinal):
                Hero.NpcAction.CallServerSelectNpcDialogMenu(byte.Parse(answer[7..], CultureInfo.InvariantCulture));
                task = "";
                break;
            case var talk when talk.StartsWith("discuss ", StringComparison.Ordinal):
                // "discuss 12 0 1" speaks to the object with id 12, then picks entry 0 and after
                // it entry 1. All of it is sent at once, without waiting for a dialog, and sent
                // again at the next try.
                var words = Array.ConvertAll(talk[8..].Split(' '), uint.Parse);
                Hero.NpcAction.CallServerNpcActivate(words[0]);
                foreach (var answer in words.Skip(1))
                    Hero.NpcAction.CallServerSelectNpcDialogMenu((byte)answer);
                Hero.NpcAction.CallServerSelectQuestRewardItem(0); // if there is a choice
                break;
            case "choose the second":
                Hero.NpcAction.CallServerSelectQuestRewardItem(1);
                task = "";
                break;
            case "claim quests":
                Liar.ClaimQuests(Hero, Scenes.FindAll<BasePlayerCharacterEntity>().First(player => player != Hero));
                // The count is reported as "lies", which shows from outside that a round has been
                // sent.
                lies++;
                break;
            case "buy":
                Hero.NpcAction.CallServerBuyNpcItem(0, 3);
                task = "";
                break;
            case "lie":
                Lie(Hero.NpcAction);
                break;
            case "ask to trade":
                Hero.Dealing.CallServerSendDealingRequest(Other.ObjectId);
                break;
            case "accept":
                // One order serves trades and duels alike, so both are accepted without asking
                // which was requested.
                Hero.Dealing.CallServerAcceptDealingRequest();
                Hero.Dueling.CallServerAcceptDuelingRequest();
                break;
            case "offer":
                Hero.Dealing.CallServerSetDealingGold(30);
                // Needs a filled slot in the bag, as First throws when there is none.
                Hero.Dealing.CallServerSetDealingItem(Hero.NonEquipItems.First(item => item.NotEmptySlot()).id, 1);
                task = "";
                break;
            case "agree":
                // Sent again at each try, since the other side may not have locked its offer yet
                // when the first confirmation goes out.
                Hero.Dealing.CallServerLockDealing();
                Hero.Dealing.CallServerConfirmDealing();
                break;
            case var text when text.StartsWith("say ", StringComparison.Ordinal):
                GameInstance.ClientChatHandlers!.SendChatMessage(
                    new ChatMessage { channel = ChatChannel.Local, senderName = Hero.CharacterName, message = text[4..] });
                task = "";
                break;
            // The invitation is cleared once it is answered, so it isn't accepted twice. The order
            // itself stays, which lets a guild's invitation be taken at a later try. When both are
            // waiting, the party comes first.
            case "join them" when party is { } toParty:
                GameInstance.ClientPartyHandlers!.RequestAcceptPartyInvitation(new() { partyId = toParty.PartyId, inviterId = toParty.InviterId }, null);
                party = null;
                break;
            case "join them" when guild is { } toGuild:
                GameInstance.ClientGuildHandlers!.RequestAcceptGuildInvitation(new() { guildId = toGuild.GuildId, inviterId = toGuild.InviterId }, null);
                guild = null;
                break;
            case var whom when whom.StartsWith("strike ", StringComparison.Ordinal):
                if (!manager.Assets.TryGetSpawnedObject(uint.Parse(whom[7..], CultureInfo.InvariantCulture), out BaseCharacterEntity? enemy))
                    break;
                // Beyond 1.5 he walks, within it he strikes. The order isn't emptied, so he
                // follows the enemy and keeps striking until told otherwise.
                if (Vector3.Distance(enemy.EntityTransform.Position, Hero.EntityTransform.Position) > 1.5f)
                    Hero.PointClickMovement(enemy.EntityTransform.Position);
                else
                    Strike(Hero, enemy, ref isLeftHand);
                break;
            case var whom when whom.StartsWith("fight on with ", StringComparison.Ordinal): // as after a click
                if (!manager.Assets.TryGetSpawnedObject(uint.Parse(whom[14..], CultureInfo.InvariantCulture), out BaseCharacterEntity? opponent))
                    break;
                // Taken off first, so that a second order of this kind doesn't count each blow
                // twice.
                Hero.onLaunchDamageEntity -= CountBlow;
                Hero.onLaunchDamageEntity += CountBlow;
                ((PlayerCharacterController)BasePlayerCharacterController.Singleton!).SetTarget(opponent);
                task = "";
                break;
            case "grow":
                AutomaticPlayer.SpendPoints();
                nextTry = 0; // one at a time, and there are many
                break;
            case "stand still":
                fighter?.Rest();
                ((PlayerCharacterController)BasePlayerCharacterController.Singleton!).ClearTarget(false);
                task = "";
                break;
            case var whom when whom.StartsWith("shoot ", StringComparison.Ordinal):
                if (!manager.Assets.TryGetSpawnedObject(uint.Parse(whom[6..], CultureInfo.InvariantCulture), out BaseCharacterEntity? target))
                    break;
                Archer.Shoot(target);
                task = "";
                break;
            case var whom when whom.StartsWith("draw at ", StringComparison.Ordinal):
                if (!manager.Assets.TryGetSpawnedObject(uint.Parse(whom[8..], CultureInfo.InvariantCulture), out BaseCharacterEntity? aimedAt))
                    break;
                Archer.ChangeHisMind(aimedAt).Forget();
                task = "";
                break;
            case var whom when whom.StartsWith("roll ", StringComparison.Ordinal):
                // "roll 300 12" hands 300 to RollAway, with the object of id 12 as the attacker.
                var (after, from) = (whom.Split(' ')[1], whom.Split(' ')[2]);
                if (!manager.Assets.TryGetSpawnedObject(uint.Parse(from, CultureInfo.InvariantCulture), out BaseCharacterEntity? attacker))
                    break;
                Archer.RollAway(attacker, int.Parse(after, CultureInfo.InvariantCulture)).Forget();
                task = "";
                break;
            case "challenge":
                Hero.Dueling.CallServerSendDuelingRequest(Other.ObjectId);
                break;
            case "sell":
                Stall(Hero).CallServerStartVending(
                    "Bread", [new StartVendingItem { id = Hero.NonEquipItems.First(item => item.NotEmptySlot()).id, amount = 1, price = 20 }]);
                break;
            // The other's stall shows no items until he has subscribed to it. This case repeats
            // until they arrive, and then the next one buys the first and ends the order.
            case "buy from the stall" when Stall(Other).Items.Count == 0:
                Stall(Hero).CallServerSubscribe(Other.ObjectId);
                break;
            case "buy from the stall":
                Stall(Hero).CallServerBuyItem(0);
                task = "";
                break;
            case "lie to players":
                Liar.Tell(Hero, Other);
                Liar.AskForGold(Hero, Other);
                break;
            case "respawn":
                GameInstance.ClientCharacterHandlers!.RequestRespawn(default, null);
                break;
            case "leave":
                manager.StopClient();
                break;
            // As with accepting, the invitation is forgotten once answered, so the decline goes
            // out a single time.
            case "refuse them" when party is { } refused:
                GameInstance.ClientPartyHandlers!.RequestDeclinePartyInvitation(new() { partyId = refused.PartyId, inviterId = refused.InviterId }, null);
                party = null;
                break;
            case "leave the party" when GameInstance.JoinedParty is not null:
                GameInstance.ClientPartyHandlers!.RequestLeaveParty(ClientPartyActions.ResponseLeaveParty);
                task = "";
                break;
        }
    }

    /// <summary>
    /// A null dialog is reported as "nothing", which tells it apart from the empty text that stands
    /// before anything was heard.
    /// </summary>
    private void Hear(BaseNpcDialog? said) => dialog = said?.Id ?? "nothing";

    // Whatever a changed client might try with people who aren't there.
    private void Lie(PlayerCharacterNpcActionComponent talk)
    {
        // Each number is tried as a person, an answer and a reward, and paired with each amount
        // when buying, which makes 8 times 8 or 64 purchases.
        int[] numbers = [int.MinValue, -1, 0, 1, 7, 255, 143165578, int.MaxValue];
        foreach (var number in numbers)
        {
            talk.CallServerNpcActivate((uint)number);
            talk.CallServerSelectNpcDialogMenu((byte)number);
            talk.CallServerSelectQuestRewardItem((byte)number);
            foreach (var amount in numbers)
                talk.CallServerBuyNpcItem(number, amount);
        }
        // After made-up numbers come the ids of real people, wherever they stand.
        foreach (var npc in Scenes.FindAll<NpcEntity>())
        {
            talk.CallServerNpcActivate(npc.ObjectId);
            talk.CallServerSelectNpcDialogMenu(0);
            talk.CallServerBuyNpcItem(0, 1);
        }
        lies++;
    }

    private void FollowDuels()
    {
        // The hero's entity can change, so the listener is added once for each new one. With no
        // hero yet, nothing is remembered and the next turn looks again.
        if (Hero == duelist || !Hero.Exists())
            return;
        duelist = Hero;
        // No loser together with HasWon means a win. Anything else reads as lost, so an end with
        // neither becomes "lost by nobody". The text stays until the next duel ends.
        duelist.Dueling.onEndDueling += loser => duel = loser is null && duelist.Dueling.HasWon ? "won" : $"lost by {loser?.CharacterName ?? "nobody"}";
    }

    private void FollowFirstBlow()
    {
        // Looks for the first monster that shows a blow by this hero. If its health is still full
        // at that moment, the blow was seen before the loss of health arrived, otherwise along
        // with it. Duels are left out.
        if (firstBlow.Length == 0 && Hero.Exists() && !Hero.Dueling.IsDueling
            && Scenes.FindAll<BaseMonsterCharacterEntity>().FirstOrDefault(monster => monster.SeenBlow.Striker == Hero) is { } struck)
            firstBlow = struck.CurrentHp == struck.MaxHp ? "seen before its word" : "seen with its word";
    }

    /// <summary>
    /// Takes the whole parameter list of onLaunchDamageEntity but uses none of it. What counts is
    /// whether the attack component says at launch that the blow has met. An attack component of
    /// another kind adds to the blows struck only.
    /// </summary>
    private void CountBlow(bool isLeftHand, CharacterItem? weapon, int seed, byte trigger, byte spread, Dictionary<DamageElement, MinMaxFloat>? amounts,
        BaseSkill? skill, int skillLevel, AimPosition aim)
    {
        blowsStruck++;
        blowsMet += Hero!.AttackComponent is HittingComponent { HasMet: true } ? 1 : 0;
    }

    private List<(string, string)> Report()
    {
        nextReport = Time.RealNow + (task == "duel" ? 1 : 0.1); // it takes longer than a blow
        // The chronicle's states come first and the guest's own are written over them, so a shared
        // name would take the value given here.
        var states = chronicle.Tell();
        states["Bob's blows"] = $"{chronicle.BlowsOf("Bob")}";
        states["kills"] = $"{player?.Kills ?? 0}";
        states["heard"] = heard;
        states["told"] = told;
        states["heard so far"] = heardSoFar;
        states["talk"] = dialog;
        states["lies"] = $"{lies}";
        states["gold"] = $"{character.Gold}";
        states["quests"] = string.Join(' ', character.Quests.Select(quest => $"{quest.GetQuest()?.Id}{(quest.isComplete ? " done" : "")}"));
        // Adds up the progress of all objectives of all quests, so any step forward changes the
        // number.
        states["counted"] = $"{character.Quests.Sum(quest => quest.ObjectiveCompleted.Values.Sum())}";
        states["party"] = string.Join(' ', (GameInstance.JoinedParty?.GetMembers() ?? []).Select(member => member.characterName).Order());
        states["guild"] = GameInstance.JoinedGuild?.guildName ?? "";
        states["stored"] = $"{manager.selectedCharacterStorageItems.Sum(item => item.amount)}";
        states["chests"] = $"{Scenes.FindAll<StorageEntity>().Count()}";
        foreach (var player in Scenes.FindAll<BasePlayerCharacterEntity>())
            states[$"{player.CharacterName}'s seat"] = player.PassengingVehicleEntity is null ? "none" : $"{player.PassengingVehicleSeatIndex}";
        states["first blow"] = firstBlow;
        states["blows"] = $"{blowsStruck}";
        states["blows that met"] = $"{blowsMet}";
        states["errors"] = errors;
        // Without a hero, trade and duel are missing from the states, and the comparison below
        // then reports them as gone.
        if (Hero.Exists())
        {
            states["trade"] =
                $"{Hero.Dealing.DealingState} {Hero.Dealing.DealingCharacter?.CharacterName}: {Offer(Hero)} for {Offer(Hero.Dealing.DealingCharacter)}";
            // While a duel runs the opponent is named, and afterwards the last outcome is shown
            // again.
            states["duel"] = Hero.Dueling.DuelingStarted ? $"fights {Hero.Dueling.DuelingCharacter?.CharacterName}" : duel;
        }
        states["screen"] = UISceneGlobal.Singleton is { IsAsking: true }
            ? $"{GameInstance.CurrentSceneName} with a dialog"
            : $"{GameInstance.CurrentSceneName}";
        var news = new List<(string, string)>();
        // A subject that is no longer there, such as the seat of a player who has left, is sent
        // once with an empty state. The keys are copied first, because the loop removes from the
        // dictionary they come from.
        foreach (var gone in said.Keys.Except(states.Keys).ToArray())
        {
            said.Remove(gone);
            news.Add((gone, ""));
        }
        foreach (var (subject, state) in states)
        {
            // If blows go from 3 to 4 and gold stays at 30, only the blows are sent. A subject
            // never sent before counts as news even when its state is empty.
            if (said.TryGetValue(subject, out var before) && before == state)
                continue;
            said[subject] = state;
            news.Add((subject, state));
        }
        return news;
    }
}
