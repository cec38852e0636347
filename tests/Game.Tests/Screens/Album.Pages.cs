/*
 * Lists the pages to be shown, each as a name and an action that brings the running game into the
 * wanted state, and holds the helpers which those actions share. Prepare brings hero, second
 * player and world back to one starting point; an action then presses keys, clicks, calls the
 * server's methods or hands messages straight to the client, and lets time pass with Step in
 * between. A second spawned player has to be there, as many helpers use Other. What Prepare needs
 * for putting things back, such as safe areas and the places of villagers, is kept in static
 * fields.
 */
using Brevant;
using Engine.Devices;
using Engine.Storage;
using Engine.Widgets;

namespace Screens;

internal sealed partial class Album
{
    /// <summary>
    /// Each access builds the array anew, but nothing happens in the game until an action is
    /// invoked. Popups are created without being awaited, hence the steps between opening one and
    /// looking for something in it. Many actions rely on what Prepare has set:
    /// InBag("WatchmansBlade") needs the bag it fills, and a dialog opened for place 1 means the
    /// bow there. Some actions film for themselves, such as king-fed and fight-words, since what
    /// they show is over too soon.
    /// </summary>
    private (string Name, Action Open)[] Pages =>
    [
        ("play", () => { }),
        ("near-death", () => { for (var i = 0; i < 40; i++) { Hero.CurrentHp = 30; Step(1); } }),
        ("warned", () => Warn()),
        ("warned-map", () => { Press(Key.M); Step(20); Warn(); }),
        ("vip-name", () => { ShowVip(12); Press(Key.P); }),
        ("vip-plate", () => ShowVip(7)),
        ("bag", () => Press(Key.I)),
        ("bag-tip", () => { Press(Key.I); Step(10); MoveTo(InBag("WatchmansBlade")); Step(20); }),
        ("bag-tip-right", () => { Press(Key.I); Step(10); MoveTo(InBag("Stone")); Step(20); }),
        ("bow-tip", () => { Hero.IncreaseItems(CharacterItem.Create(GameInstance.Items[BaseGameData.MakeDataId("HeartwoodBow")])); Press(Key.I); Step(10); MoveTo(InBag("HeartwoodBow")); Step(20); }),
        ("worn-tip", () => { Press(Key.I); Step(10); MoveTo(First<UICharacterItem>(slot => slot.InventoryType == InventoryType.EquipWeaponRight && slot.Item is not null)); Step(20); }),
        ("shield-tip", () => { Press(Key.I); Step(10); MoveTo(First<UICharacterItem>(slot => slot.InventoryType == InventoryType.EquipWeaponLeft && slot.Item is not null)); Step(20); }),
        ("item", () => { Press(Key.I); Step(10); Click(InBag("WatchmansBlade")); }),
        ("item-full", () => OpenFullItem("Homecoming")),
        ("potion", () => { Hero.CurrentHp = 60; Press(Key.Digit3); Step(40); Press(Key.I); Step(10); Click(InBag("HealthPotion")); }),
        ("blueprint", () => { Hero.IncreaseItems(Make("LongbowPlan", 1)); Press(Key.I); Step(10); Click(InBag("LongbowPlan")); }),
        ("drop", () => { Press(Key.I); Step(10); InBag("Log").OnClickDrop(); }),
        ("good-for", () => ItemDetailPopup.Open(Item("Log")).Forget()),
        ("assign", () => First<UICharacterHotkey>(key => key.hotkeyId == "5").OnClickAssign()),
        ("character", () => Press(Key.P)),
        ("skills", () => Press(Key.K)),
        ("skills-sift", () => { Press(Key.K); Step(10); First<Button>(button => button.GameObject.Name == "Sift").Press(); Step(10); }),
        ("skills-tip", () => { Press(Key.K); Step(10); MoveTo(First<FilterSkills>().currencyText!); Step(10); }),
        ("skill", () => { Press(Key.K); Step(10); Click(First<UICharacterSkill>(row => row.dialogInfoButton is not null).dialogInfoButton!); }),
        ("map", () => { TakeQuests(); Hero.Quests[2].isTracking = true; Press(Key.M); Step(40); }),
        ("map-way", () => { Press(Key.M); Step(10); Controller.MoveTo(Hero.EntityTransform.Position + new Vector3(-30, 0, -50), true); Step(30); }),
        ("handicraft", () => Press(Key.H)),
        ("handicraft-tip", () => { Carry(); Press(Key.H); Step(10); Click(Item("Campfire").Title); Step(10); MoveTo(First<StoryTip>(row => row.Missing?.Id == "Stone")); Step(10); }),
        ("chat-tip", () => MoveTo(First<MiniChatPanel>().openChatButton!)),
        ("chat", () => { Talk(); First<MiniChatPanel>().OpenChatPopup(); }),
        ("chat-shop", () => { Talk(); TalkTo("Mira"); Click(Localize("TALK_WARES")); Step(10); First<MiniChatPanel>().OpenChatPopup(); }),
        ("menu", () => Open<MainMenuPopup>()),
        ("menu-host", () => { Host.startType = GameStartType.Host; Open<MainMenuPopup>(); }),
        ("guests-leave", AskBeforeGuestsLeave),
        ("settings", () => Open<SettingDialogPopup>()),
        ("settings-picture", () => OpenSettings("PictureTab")),
        ("settings-details", () => OpenSettings("DetailsTab")),
        ("settings-controls", () => OpenSettings("ControlsTab")),
        ("settings-potions", () => OpenSettings("PotionsTab")),
        ("settings-language", () => OpenSettings("LanguagesTab")),
        ("site", () => EnterHome<BeginHouse>()),
        ("site-price", () => { EnterHome<BeginHouse>(); Click(First<BeginHouse>().buildButton); }),
        ("site-tip", () => { EnterHome<BeginHouse>(); Click(First<BeginHouse>().buildButton); Step(5); MoveTo(First<StoryTip>()); Step(10); }),
        ("house", GoHome),
        ("house-room", () => { GoHome(); Click(GameInstance.Skills[BaseGameData.MakeDataId("hs_kitchen")].Title); }),
        ("house-stock", () => { GoHome(); Click(First<HomeSystemPanel>().openResourcesDetailButton); }),
        ("house-exchange", () => { GoHome(); Click(First<HomeSystemPanel>().openResourcesDetailButton); Step(10); ResourcesDetailPopup.Instance!.woodInput.DepositButton.Press(); }),
        ("storage", () => { Hero.StorageItems = [.. Stored]; GenericLayoutPanel.Instance!.OpenStoragePopup().Forget(); }),
        ("campfire", () => Use<CampfireEntity>()),
        ("campfire-filters", () => { Use<CampfireEntity>(); Step(10); Click(Localize("TEXT_MORE_FILTERS")); }),
        ("fuel", () => { StandAt<CampfireEntity>(fire => !fire.isAlwaysOn).OnOpenFuelPanel(); Step(10); }),
        ("otherFuel", () => { StandAt<CampfireEntity>(fire => !fire.isAlwaysOn).OnOpenFuelPanel(); Step(10); Click(First<ItemSelectionPopup>().inputCloseButton); }),
        ("near-anvil", () => { StandAt<AnvilEntity>(); Step(40); }),
        ("anvil", () => Use<AnvilEntity>()),
        ("anvil-repair-none", () => StandAt<AnvilEntity>().OpenRepairPopup(null).Forget()),
        ("anvil-repair", () => { WearOut(); StandAt<AnvilEntity>().OpenRepairPopup(null).Forget(); }),
        ("anvil-at-once", () => { Use<AnvilEntity>(); PressRow(Assets.Load<ItemCraftFormula>("ForgeSkyHelmet")!); }),
        ("bench-longbow", () => { Carry(); Use<Brevant.WorkbenchEntity>(); PressRow(Assets.Load<ItemCraftFormula>("CarveLongbow")!); }),
        ("refine-empty", () => Work(Screen_.OnShowNpcRefineItem)),
        ("refine", () => Work(() => Screen_.ShowRefineItemDialog(InventoryType.NonEquipItems, 1))),
        ("refine-poor", () => Work(() => { Carry(Make("WarAxe", 1)); Screen_.ShowRefineItemDialog(InventoryType.NonEquipItems, 0); })),
        ("refine-buy", () => { Carry(Make("HuntingBow", 1, 2)); TalkTo("Brom", Localize("TALK_BROM_ASK_REFINE"), Localize("TALK_SHOW_THING")); Screen_.ShowRefineItemDialog(InventoryType.NonEquipItems, 0); }),
        ("refine-poor-bow", () => Work(() => { Carry(Make("HuntingBow", 1, 2)); Screen_.ShowRefineItemDialog(InventoryType.NonEquipItems, 0); })),
        ("refine-closer", () => { Work(() => Screen_.ShowRefineItemDialog(InventoryType.NonEquipItems, 1)); Step(10); Click(Screen_.uiRefineItem!.uiCharacterItem!); }),
        ("refine-show", () => { Work(() => Screen_.ShowRefineItemDialog(InventoryType.NonEquipItems, 1)); Step(5); Celebrate(); Step(1); }),
        ("refine-sparks", () => { Work(() => Screen_.ShowRefineItemDialog(InventoryType.NonEquipItems, 1)); Step(5); Celebrate(); Step(12); }),
        ("refine-failed", () => { Work(() => Screen_.ShowRefineItemDialog(InventoryType.NonEquipItems, 1)); Step(5); First<EnchantEffect>().AddMessage(UITextKeys.UI_ERROR_NOT_ENOUGH_ITEMS); First<EnchantEffect>().AddMessage(UITextKeys.UI_REFINE_FAIL); }),
        ("reforge", () => Work(() => Screen_.ShowReforgeItemDialog(InventoryType.NonEquipItems, 0))),
        ("repair", () => Work(() => Screen_.ShowRepairItemDialog(InventoryType.NonEquipItems, 1))),
        ("dismantle", () => Work(() => Screen_.ShowDismantleItemDialog(InventoryType.NonEquipItems, 1))),
        ("dismantle-empty", () => Work(Screen_.OnShowNpcDismantleItem)),
        ("sockets-told", () => TellBeside(() => Screen_.ShowEnhanceSocketItemDialog(InventoryType.NonEquipItems, 0))),
        ("refine-told", () => TellBeside(() => Screen_.ShowRefineItemDialog(InventoryType.NonEquipItems, 0))),
        ("reforge-told", () => TellBeside(() => Screen_.ShowReforgeItemDialog(InventoryType.NonEquipItems, 0))),
        ("repair-told", () => TellBeside(() => Screen_.ShowRepairItemDialog(InventoryType.NonEquipItems, 0))),
        ("dismantle-told", () => TellBeside(() => Screen_.ShowDismantleItemDialog(InventoryType.NonEquipItems, 0))),
        ("sockets", () => { Work(() => Screen_.ShowEnhanceSocketItemDialog(InventoryType.NonEquipItems, 0)); Step(5); }),
        ("gem-first", () => { Press(Key.I); Step(10); InBag("Amber").OnClickSetEnhanceSocketItem(); }),
        ("gem-misfit", () => { Carry(Make("IronHelmet", 1), Make("BearClaw", 1)); Work(() => Screen_.ShowEnhanceSocketItemDialog(InventoryType.NonEquipItems, 0)); Step(5); }),
        ("gem-misfit-chosen", () => { Carry(Make("IronHelmet", 1), Make("BearClaw", 1)); Work(() => Screen_.ShowEnhanceSocketItemDialog(InventoryType.NonEquipItems, 0)); Step(5); First<UIEnhanceSocketItem>().uiSocketEnhancerItems!.CacheSelectionManager.Get(0)!.OnClickSelect(); }),
        ("take-gem", () => { Work(() => Screen_.ShowEnhanceSocketItemDialog(InventoryType.NonEquipItems, 0)); Click(Wait<SocketController>().removeButton); }),
        ("followed", () => { TakeQuests(); Hero.Quests[4].isTracking = true; Step(60); }),
        ("quests-taken", () => { Hero.Quests = []; Array.ForEach(["ThreeChickens", "WordWithNils", "WheatForOdo", "HidesForMira", "HandsThatCook", "SmokeForWren"], id => Hero.CallServerAddQuest(BaseGameData.MakeDataId(id))); Step(30); }),
        ("quests-many", () => { Hero.Quests = []; Array.ForEach(["ThreeChickens", "WheatForOdo", "HornsForRhea", "HidesForMira", "IronForBrom", "WheelForJoss", "GravesForTilda"], id => Hero.Quests.Add(new() { dataId = BaseGameData.MakeDataId(id) })); Hero.IncreaseItems(Make("Hide", 6)); Step(60); }),
        ("quests-shared", ShareHides),
        ("quests-shared-story", () => { ShareHides(); Press(Key.J); Step(5); First<UICharacterQuests>(list => list.uiDialog is not null).CacheSelectionManager.Get(1)!.OnClickSelect(); }),
        ("off-give-up", () => { TakeQuests(); Press(Key.J); Step(5); var giveUp = First<UICharacterQuest>(quest => quest.buttonCancel is not null).buttonCancel!; giveUp.AllowIf(false, "TEXT_QUEST_STAYS", Reason.Hint); }),
        ("off-dead", () => { Die(); PointAtOff("TEXT_NO_EMBER"); }),
        ("off-exchange", () => { GoHome(); Click(First<HomeSystemPanel>().openResourcesDetailButton); Step(10); ResourcesDetailPopup.Instance!.woodInput.DepositButton.Press(); PointAtOff("TEXT_CHOOSE_TO_USE"); }),
        ("off-fire", () => { Build<CampFireEntity>("Campfire").OnActivate(); PointAtOff("TEXT_FIRE_HINT"); }),
        ("off-gem", () => { Carry(Make("WarAxe", 1)); Work(() => Screen_.ShowEnhanceSocketItemDialog(InventoryType.NonEquipItems, 0)); PointAtOff("TEXT_NO_GEMS"); }),
        ("off-home", () => { Hero.Level = 1; Step(10); PointAtOff("TEXT_HOME_LATER"); }),
        ("off-less", () => { Hero.IncreaseItems(Make("Herb", 7)); Use<CampfireEntity>(); Click("Medicine"); Click(Item("HealthPotion").Title); PointAtOff("TEXT_ONE_AT_LEAST"); }),
        ("off-make", () => { Carry(); Use<CampfireEntity>(); Step(5); MoveTo(CraftPopup.Instance!.craftButton); }),
        ("off-mark", () => { Hero.Quests = [new() { dataId = BaseGameData.MakeDataId("WheatForOdo") }]; Press(Key.J); PointAtOff("TEXT_ONLY_ONE_IN_SIGHT"); }),
        ("off-sell", () => { TalkTo("Mira"); Click(Localize("TALK_WARES")); Step(10); Click(Localize("TEXT_SELL_SEVERAL")); PointAtOff("TEXT_CHOOSE_TO_SELL"); }),
        ("off-shares", () => { MeetParty(); Open<PartyDialogPopup>(); PointAtOff("TEXT_SHARED_NEARBY"); }),
        ("off-stall", () => { Press(Key.U); PointAtOff("TEXT_STALL_HINT"); }),
        ("off-storage", () => { StandBefore(BerryBush); Step(5); PointAtOff("TEXT_STORAGE_IS_FAR"); }),
        ("off-take-gem", () => { Work(() => Screen_.ShowEnhanceSocketItemDialog(InventoryType.NonEquipItems, 0)); Click(Wait<SocketController>().removeButton); Step(5); MoveTo(First<UIEnhanceSocketItem>().confirmRemoveButton!); Step(20); }),
        ("quests-none", () => { Hero.Quests = []; Press(Key.J); }),
        ("quests", () => { TakeQuests(); Press(Key.J); Step(5); First<UICharacterQuests>(list => list.uiDialog is not null).CacheSelectionManager.Get(3)!.OnClickSelect(); }),
        ("quests-long", () => { Hero.Quests = []; Hero.CallServerAddQuest(BaseGameData.MakeDataId("TollForRhea")); Hero.Quests.Add(new() { dataId = BaseGameData.MakeDataId("TollForRhea") }); Step(30); Press(Key.J); }),
        ("quests-tip", () => { TakeQuests(); Press(Key.J); Step(10); MoveTo(First<UIQuestTask>(task => task.Get<StoryTip>() is not null)); Step(10); }),
        ("quests-unmarked", () => { TakeQuests(); Hero.Quests[2].isTracking = Hero.Quests[3].isTracking = false; Press(Key.J); Step(5); First<QuestDialogPopup>().toggleShowOnlyTracking!.IsOn = true; }),
        ("quest-offer", () => { Hero.Quests = []; TalkTo("Hanna"); Click(First<UINpcDialogMenu>(answer => answer.Data.icon is not null)); }),
        ("quest-done", () => HandIn("Hanna", "ThreeChickens", "RawChicken", 3)),
        ("quest-done-chosen", () => { HandIn("Mira", "HidesForMira", "Hide", 6); Click(NpcDialogPopup.Instance!.GameObject.GetAllInChildren<UICharacterItem>().First(thing => thing.Item?.Id == "LeatherArmour")); }),
        ("quest-reward-choice", () => ChooseReward("HidesForMira", "LeatherArmour")),
        ("quest-reward-long", () => ChooseReward("WardensForYrsa", "GateShield")),
        ("quest-reward", () => { (Hero.Exp, Hero.Quests) = (120, []); TellOfReward("HandsThatCook"); }),
        ("great-foe", () => { var chief = Put("CampChief", Hero.EntityTransform.Position + new Vector3(5, 0, 5)); chief.Get<MonsterActivityComponent>()!.Enabled = false; Step(2); chief.Get<GreatFoe>()!.EntityOnDeath(); chief.NetworkDestroy(); Step(30); }),
        ("points", () => { Advance(); AutoUpSkillsManager.Instance.EnterProcessAutoUpAttribute(true); }),
        ("points-skills", () => { Advance(); Hero.StatPoint = 0; Step(10); Click(Localize("TEXT_POINTS_TO_SPEND")); }),
        ("points-page", () => { Advance(); Press(Key.P); }),
        ("skill-new", () => { Press(Key.K); Step(10); Click(First<UICharacterSkill>(row => row.Skill?.Id == "WarCry" && row.dialogInfoButton is not null).dialogInfoButton!); }),
        ("skill-points", () => { Hero.Skills = [.. Hero.Skills.Select(entry => CharacterSkill.Create(entry.GetSkill()!, 1))]; Press(Key.K); Step(10); First<UICharacterSkill>(row => row.Skill?.Id == "WarCry" && row.dialogInfoButton is not null).dialogInfoButton!.Press(); }),
        ("skills-raise", () => { (Hero.Level, Hero.SkillPoint, Hero.Currencies) = (12, 3, [CharacterCurrency.Create(GameInstance.HuntingPointCurrency!, 8)]); Hero.Skills = [.. Hero.Skills.Select(entry => CharacterSkill.Create(entry.GetSkill()!, 1))]; Press(Key.K); }),
        ("skills-healing", () => { Hero.SkillPoint = 3; Press(Key.K); Step(10); Click(Localize("TEXT_SKILLS_HERBALISM")); }),
        ("skills-advised", () => { Advance(); AutoUpSkillsManager.Instance.EnterProcessAutoSkill(true); }),
        ("class", () => AutoUpSkillsManager.Instance.OnClickChangeClass()),
        ("class-style", () => { AutoUpSkillsManager.Instance.OnClickChangeClass(); Step(10); First<ChooseClassPopup>().Confirm(); }),
        ("class-style-hunter", () => { AutoUpSkillsManager.Instance.OnClickChangeClass(); Step(10); Click(Localize("TEXT_HUNTER")); Step(5); First<ChooseClassPopup>().Confirm(); }),
        ("smith", () => TalkTo("Brom")),
        ("talk-chat", () => { TalkTo("Rhea"); Talk(); }),
        ("talk-speech", () => { TalkTo("Brom"); SpeakHere(); }),
        ("talk-speech-short", () => { TalkTo("Mira"); SpeakHere(); }),
        ("talk-quests", () => { TakeQuests(); TalkTo("Rhea"); Press(Key.J); Step(10); }),
        ("talk-offer", () => { Hero.IncreaseItems(Make("RawMeat", 1)); TalkTo("Odo", Localize("TALK_ODO_ASK_ROAST")); }),
        ("talk-news", () => { TakeQuests(); TalkTo("Rhea"); TellNews(); }),
        ("shop-news", () => { TakeQuests(); TalkTo("Mira"); Click(Localize("TALK_WARES")); Step(10); TellNews(); }),
        ("bench-news", () => { TakeQuests(); Use<CampfireEntity>(); TellNews(); }),
        ("loot", () => { LieAbout(); TurnClock(12); }),
        ("loot-night", () => { LieAbout(); TurnClock(0); }),
        ("harvest", Harvest),
        ("boulder", () => { Hero.EquipWeaponSet = 1; Hero.IncreaseItems(Make("StonePickaxe", 1)); Harvest(Scenes.FindAll<HarvestableEntity>().First(work => work.harvestable.Id == "StoneBoulder")); }),
        ("pick-up", () => StandBefore(First<ItemDropEntity>(thing => thing.Name.StartsWith("Comfrey_Ground", StringComparison.Ordinal)), 1.5f)),
        ("bag-news", () => { TakeQuests(); Hero.IncreaseItems(Make("Log", 300)); Press(Key.I); TellNews(); }),
        ("shop", () => { TalkTo("Mira"); Click(Localize("TALK_WARES")); }),
        ("shop-own", () => { TalkTo("Mira"); Click(Localize("TALK_WARES")); Step(10); Click(InBag("WatchmansBlade")); }),
        ("shop-ware", () => { TalkTo("Mira"); Click(Localize("TALK_WARES")); Step(10); Click(Item("HealthPotion").Title); }),
        ("shop-too-high", () => { TalkTo("Brom"); First<UINpcDialog>().Data = Assets.Load<NpcDialog>("Talk/Berit/Wares"); Step(10); Click(Item("SteelHelmet").Title); }),
        ("shop-tip", () => { TalkTo("Brom"); Click(Localize("TALK_WARES")); Step(10); MoveTo(First<UINpcSellItem>()); }),
        ("shop-points", () => { TalkTo("Odo"); Click(Localize("TALK_ODO_ASK_POT")); }),
        ("shop-several", () => { TalkTo("Mira"); Click(Localize("TALK_WARES")); Step(10); Click(Item("HealthPotion").Title); Step(5); Click(Localize("TEXT_SELL_SEVERAL")); }),
        ("shop-sell-one", () => { TalkTo("Mira"); Click(Localize("TALK_WARES")); Step(10); InBag("BearClaw").OnClickSell(); }),
        ("shop-sell", () => { TalkTo("Mira"); Click(Localize("TALK_WARES")); Step(10); InBag("Log").OnClickSell(); }),
        ("shop-plan", () => { TalkTo("Brom", Localize("TALK_WARES")); First<UINpcSellItem>(ware => ware.Data.item?.Id == "LongbowPlan").OnClickSelect(); }),
        ("shop-buy", () => { TalkTo("Mira"); Click(Localize("TALK_WARES")); Step(10); Click(Item("HealthPotion").Title); Step(5); Click(First<UINpcSellItem>(ware => ware.buyButton is not null).buyButton!); Type("7"); Step(5); }),
        ("chest", () => { var chest = Build<StorageEntity>("StorageChest"); GameInstance.ServerStorageHandlers!.SetStorageItems(new(StorageType.Building, chest.Id), Stored); chest.OnActivate(); }),
        ("own-chest", () => Screen_.ShowCurrentBuildingDialog(Build<StorageEntity>("StorageChest"))),
        ("password", () => Controller.SetBuildingPassword(Build<StorageEntity>("StorageChest"))),
        ("take-down", () => { Screen_.ShowCurrentBuildingDialog(Build<StorageEntity>("StorageChest")); Step(10); Click(Localize("TEXT_TAKE_DOWN")); }),
        ("own-fire-wood", () => { Build<CampFireEntity>("Campfire").OnActivate(); Step(10); InBag("Log").OnClickMoveToStorage(); Step(5); First<UISceneGlobal>().uiInputDialog.buttonConfirm!.Press(); }),
        ("own-fire", () => Build<CampFireEntity>("Campfire").OnActivate()),
        ("own-fire-cold", () => { Build<CampFireEntity>("Campfire"); Step(300); }), // until he has read that he is safe
        ("fire-cold", () => Hero.Teleport(First<CampfireEntity>(fire => !fire.isAlwaysOn).EntityTransform.Position - Vector3.UnitZ * 1.5f, Quaternion.Identity, false)),
        ("workbench", () => { Build<QueuedWorkbenchEntity>("CraftingBench"); Press(Key.C); }),
        ("masters-bench", () => { Build<Torvane.WorkbenchEntity>("MastersBench"); Press(Key.C); }),
        ("placing", () => UICharacterHotkeys.SetupAndUseOtherHotkey(HotkeyType.Item, "StorageChest")),
        ("placing-nowhere", () => { Hero.IncreaseItems(Make("HouseWall", 1)); UICharacterHotkeys.SetupAndUseOtherHotkey(HotkeyType.Item, "HouseWall"); }),
        ("party", () => Open<PartyDialogPopup>()),
        ("party-members", () => { MeetParty(); Open<PartyDialogPopup>(); }),
        ("party-sharing", () => { MeetParty(); Open<PartyDialogPopup>(); Step(10); Click(Localize("TEXT_CHANGE_SHARES")); }),
        ("company", MeetParty),
        ("company-tip", () => { MeetParty(); MoveTo(First<WayTip>()); Step(20); }),
        ("speech", () => { TakeQuests(); StandBySpeaker(); }),
        ("news", () => { MeetParty(); TellNews(); }),
        ("fight", Fight),
        ("fight-news", () => { LeaveSafety(); MeetWolf(); MeetParty(); Talk(); TellNews(); ClientGenericActions.NotifyRewardExp(RewardGivenType.KillMonster, 20); Step(30); }),
        ("fight-together", FightTogether),
        ("stunned", () => { LeaveSafety(); Hero.ApplyBuff(BaseGameData.MakeDataId("Stun"), BuffType.StatusEffect, 1, Hero.GetInfo(), null); Step(10); }),
        ("friend-away", SendFriendAhead),
        ("friend-attacked", () => { MeetParty(); LeaveSafety(); LeaveLootOfTwo(); AttackFriend(); }),
        ("area-skill", () => { LeaveSafety(); MeetWolf(); AimAreaSkill(); }),
        ("wear", () => { Hero.IncreaseItems(Make("WoolCloak", 1)); Step(60); }),
        ("taken-from-hand", () => { Carry(Make("wooden_spear", 1)); Step(60); Hero.EquipWeapon(0, 0, false, out _); Step(10); }),
        ("got-away", MissWhoSteppedAside),
        ("pack", () => { LeaveSafety(); MeetWolf(); MeetWolf(1); }),
        ("fight-words", FightPack),
        ("king-heals", () => Heal(king => king.ApplyBuff(king.Get<MonsterActivityComponent>()!.cover!.DataId, BuffType.StatusEffect, 2, king.GetInfo(), null))),
        ("king-fed", () => { Heal(king => king.Get<MonsterActivityComponent>()!.TakeTribute()); Film("king-fed"); }),
        ("fight-at-lens", FightAtLens),
        ("aim", AimAtWolf),
        ("skill-key-tip", () => { MoveTo(First<UICharacterHotkey>(key => key.hotkeyId == "1")); Step(20); }),
        ("hotkey-tip", () => { StandBefore(First<ItemDropEntity>(thing => thing.Name.StartsWith("Comfrey_Ground", StringComparison.Ordinal))); Step(20); MoveTo(First<UICharacterHotkey>(key => key.hotkeyId == "3")); Step(20); }),
        ("rest", () => { First<UIAutoCombatManager>().ToggleAutoCombat!.IsOn = true; Step(60); }),
        ("modes", () => { Hero.Level = 10; LeaveSafety(); Step(60); }),
        ("modes-tip", () => { Hero.Level = 10; LeaveSafety(); Step(10); MoveTo(First<UIAutoCombatManager>().ToggleAutoCombat!); Step(10); }),
        ("by-itself", () => { Hero.Level = 10; LeaveSafety(); First<UIAutoCombatManager>().ToggleAutoCombat!.IsOn = true; Step(60); }),
        ("daily", () => { Preferences.SetInt("FirstDay", 1); Hero.Level = 3; Step(1); Click(First<DailyRewardSign>()); Step(20); TakeSomeDays(); }),
        ("daily-claimed", () => { Preferences.SetInt("FirstDay", 1); Hero.Level = 3; Step(1); Click(First<DailyRewardSign>()); Step(20); Click(Localize("TEXT_CLAIM_TODAY")); Step(10); TakeSomeDays(); }),
        ("daily-pass", () => { Preferences.SetInt("FirstDay", 1); Hero.Level = 3; Hero.UserCash = 130; Step(1); Click(First<DailyRewardSign>()); Step(20); TakeSomeDays(); }),
        ("pad-pointer", () => { Preferences.SetInt("FirstDay", 1); Hero.Level = 3; Hold(PadButton.Select); Step(5); PointAt(First<DailyRewardSign>()); Step(20); }),
        ("friends", () => { OpenPartyPage("FriendsTab"); First<UIFriend>().UpdateFriendsUIs(People()); }),
        ("friend-requests", () => { OpenPartyPage("AskedTab"); First<UIFriendRequest>().UpdateFriendRequestsUIs(People()); }),
        ("find-players", () => { OpenPartyPage("FindTab"); First<UIFindCharacters>().UpdateFoundCharactersUIs(People()); }),
        ("find-first", () => OpenPartyPage("FindTab")),
        ("find-nobody", () => { OpenPartyPage("FindTab"); First<UIFindCharacters>().inputCharacterName!.text = "Brunhild"; First<UIFindCharacters>().OnClickFindCharacters(); Step(10); }),
        ("looks", () => { Press(Key.P); Step(10); First<UIPlayerIcon>(face => face.Get<Button>() is not null).Get<Button>()!.Press(); }),
        ("party-invite", AskIntoParty),
        ("party-invite-talk", () => { TalkTo("Mira"); AskIntoParty(); }),
        ("party-invite-wares", () => { TalkTo("Mira"); Click(Localize("TALK_WARES")); Step(10); AskIntoParty(); }),
        ("party-invite-quest", () => { Hero.Quests = []; TalkTo("Hanna"); Click(First<UINpcDialogMenu>(answer => answer.Data.icon is not null)); Step(10); AskIntoParty(); }),
        ("party-invite-duel", () => { LeaveSafety(); Other.Dueling.CallServerSendDuelingRequest(Hero.ObjectId); Step(5); AskIntoParty(); }),
        ("guild-invite", () => ClientGuildActions.NotifyGuildInvitation(new() { InviterName = Other.CharacterName, InviterLevel = 4, GuildId = 7, GuildName = "Owls of the Highland" })),
        ("guild", () => Open<ForceDialogPopup>()),
        ("found-guild", () => { Open<ForceDialogPopup>(); Step(10); Click(Localize("TEXT_FOUND_GUILD")); }),
        ("find-guild", () => { Open<ForceDialogPopup>(); Step(10); First<UIGuildList>().UpdateFoundGuildsUIs(SomeGuilds()); }),
        ("own-guild", () => OpenGuildPage("MembersTab")),
        ("guild-ranks", () => OpenGuildPage("RanksTab")),
        ("guild-skills", () => OpenGuildPage("SkillsTab")),
        ("guild-applications", () => OpenGuildPage("ApplicationsTab")),
        ("guild-help", () => OpenGuildPage("HelpTab")),
        ("ask-guild", () => { OpenGuildPage("HelpTab"); Step(10); Open<RequestItemForcePopup>(); }),
        ("ask-guild-filters", () => { OpenGuildPage("HelpTab"); Step(10); Open<RequestItemForcePopup>(); Step(10); Click(Localize("TEXT_MORE_FILTERS")); }),
        ("mail", () => Open<MailboxPopup>()),
        ("letter", ReadLetter),
        ("letter-sheet", () => { Open<MailboxPopup>(); Step(10); First<MailboxPopup>().WriteTo(Other.CharacterName); }),
        ("cash-shop", () => Open<CashShopPopup>()),
        ("cash-shop-cash", () => { Hero.UserCash = 10; Open<CashShopPopup>(); }),
        ("promotion", () => Open<PromotionPopup>()),
        ("promotion-cash", () => { Hero.UserCash = 10; Open<PromotionPopup>(); }),
        ("vip", () => { (Hero.VipExp, Hero.UserCash) = (9000, 10); Open<CashShopPopup>(); Step(10); CashShopPopup.Instance!.CashShopToggle[^1].IsOn = true; }),
        ("top-up", TopUp),
        ("lootbox", OpenLootBox),
        ("bundle", () => { Open<CashShopPopup>(); Step(10); First<UICashShopItem>().OpenPopupInfo().Forget(); }),
        ("badge", () => { OpenGuildPage("HelpTab"); First<ForceDialogPopup>().guildBadgeButton!.Press(); }),
        ("stall", () => Press(Key.U)),
        ("stall-other", VisitStall),
        ("player", () => BaseUISceneGameplay.Singleton!.SetActivePlayerCharacter(Other)),
        ("player-far", () => { BaseUISceneGameplay.Singleton!.SetActivePlayerCharacter(Other); Other.Teleport(Hero.EntityTransform.Position + new Vector3(14, 0, 0), Quaternion.Identity, false); Step(20); MoveTo(First<UIPlayerActivateMenu>().tradeButton!); Step(20); }),
        ("trade-request", () => Other.Dealing.CallServerSendDealingRequest(Hero.ObjectId)),
        ("trade-request-shop", () => { TalkTo("Brom"); Click(Localize("TALK_WARES")); Step(10); Click(First<UINpcSellItem>()); Other.Teleport(Hero.EntityTransform.Position + new Vector3(1.5f, 0, 0), Quaternion.Identity, false); Step(2); Other.Dealing.CallServerSendDealingRequest(Hero.ObjectId); }),
        ("trade-asked", () => Hero.Dealing.CallServerSendDealingRequest(Other.ObjectId)),
        ("trade", Trade),
        ("trade-changed", ChangeTrade),
        ("duel-request", () => { LeaveSafety(); Other.Dueling.CallServerSendDuelingRequest(Hero.ObjectId); }),
        ("duel", Duel),
        ("duel-fight", () => { Duel(); Step(70); }),
        ("duel-rain", () => { Duel(); Step(70); BeRainedOn(); }),
        ("duel-won", () => { Duel(); Step(70); Other.Dueling.EndDueling(Other); }),
        ("duel-left", () => { Duel(); Step(70); Other.IsInSafeArea = true; Step(100); }),
        ("duel-interrupted", () => { Duel(); MeetWolf(); StepUntil(() => !Hero.Dueling.IsDueling, "it doesn't bite"); Step(20); }),
        ("duel-astray", () => { Duel(); Step(70); Hero.IsInSafeArea = true; Step(30); }),
        ("not-saved", ClientGenericActions.SavingFailed),
        ("duel-lost", () => { Duel(); Step(70); Hero.CurrentHp = 0; Hero.ValidateRecovery(Other.GetInfo()); Step(40); }),
        ("storage-far", () => { Hero.Teleport(Play.Lane.Find(18).Stand, Quaternion.Identity, false); Step(20); MoveTo(GenericLayoutPanel.Instance!.StorageButton!); }),
        ("no-arrows", () => { Hero.EquipWeaponSet = 1; Hero.SetHandItem(false, Make("HuntingBow", 1)); }),
        ("longbow", () => { LeaveSafety(); Hero.EquipWeaponSet = 1; Hero.SetHandItem(false, Make("Longbow", 1)); Other.Teleport(Hero.EntityTransform.Position + new Vector3(9, 0, 9), Quaternion.Identity, false); Step(40); }),
        ("names", () => { MeetEverybody(); Hero.EquipWeaponSet = 1; }),
        ("hints", StandByFire),
        ("lesson", Teach),
        ("lesson-key", () => { Press(Key.I); Step(10); UIManager.Instance!.CreateDialog<UIFocusSystemPanel>().Forget(); Step(10); First<UIFocusSystemPanel>().FocusSystem.WaituntilClickFocusTranform(InBag("WatchmansBlade").Transform, EShapeType.RECT, () => { }); Step(20); Press(Key.K); Step(20); }),
        ("quests-missing", () => { Hero.Quests = [new() { dataId = BaseGameData.MakeDataId("PoulticesForRhea") }]; Step(60); }),
        ("quests-hour", () => { TurnClock(14); Hero.Quests = [new() { dataId = BaseGameData.MakeDataId("ClockForNils") }]; Step(60); }),
        ("arrows-named", () => { Hero.Level = 6; Carry(); LeaveSafety(); Hero.EquipWeaponSet = 1; Hero.SetHandItem(false, Make("HuntingBow", 1)); Hero.IncreaseItems(Make("SteelArrow", 20)); Hero.IncreaseItems(Make("Arrow", 12)); Step(10); }),
        ("horn-seen", ReachForHorn),
        ("rest-strong", () => { Hero.Level = 1; StandInCamp(); First<UIAutoCombatManager>().ToggleAutoCombat!.IsOn = true; Step(60); }),
        ("duel-told", () => { Duel(); Step(70); Other.Dueling.EndDueling(Other); Step(150); First<MiniChatPanel>().OpenChatPopup(); Step(10); }),
        ("handicraft-arrows", () => { Carry(); Use<Brevant.WorkbenchEntity>(); PressRow(Assets.Load<ItemCraftFormula>("MakeSteelArrows")!); }),
        ("lesson-asked", () => { Controller.SetTarget(Other); Teach(); First<DialogueSystemPopup>().GoOnAlone(); AskIntoParty(); }),
        ("portal", () => { StandBesidePortal(); TellNews(); }),
        ("ways", FollowSeveral),
        ("way-back", ShowTheWayBack),
        ("pad", () => Hold(PadButton.LeftStick)),
        ("pad-bag", () => { Hold(PadButton.Start); Hold(PadButton.Down); Hold(PadButton.Left); Hold(PadButton.South); Step(20); Hold(PadButton.Down); Hold(PadButton.Down); Hold(PadButton.Right); Step(20); }),
        ("pad-letters", () => { Talk(); Hold(PadButton.LeftStick); First<MiniChatPanel>().OpenChatPopup(); Step(20); First<ChatPopup>().GameObject.GetInChildren<InputField>()!.Activate(); Step(5); Hold(PadButton.Right); }),
        ("pad-menu", () => Hold(PadButton.Start)),
        ("pad-map", () => { TakeQuests(); Press(Key.M); Step(20); Hold(PadButton.Down); Step(20); }),
        ("night", () => TurnClock(0)),
        ("night-fight", () => { TurnClock(0); Fight(); Other.Teleport(Hero.EntityTransform.Position + new Vector3(1, 0, 1), Quaternion.Identity, false); }),
        ("night-healed", () => { TurnClock(0); Heal(); }),
        ("night-item", () => { TurnClock(0); Press(Key.I); Step(10); Click(InBag("WatchmansBlade")); }),
        ("dead", Die),
        ("dead-company", () => { MeetParty(); Die(); }),
        ("friend-fallen", () => { LeaveSafety(); Other.Teleport(Hero.EntityTransform.Position + new Vector3(3, 0, 0), Quaternion.Identity, false); Fell(Other); }),
        ("friend-called", () => CallBack(Hero, Other)),
        ("dead-called", () => CallBack(Other, Hero)),
        ("friend-lost", LoseFriend),
        ("friend-lost-map", () => { LoseFriend(); Press(Key.M); Step(60); }),
        ("friend-hurt", HurtFriend),
        ("take-along", () => ClientGenericActions.TakeGuestsAlong(["Bob", "Cyd"], GameInstance.MapInfos["Map01_New_Dawn_MapInfo"], _ => { })),
        ("dead-chat", () => { Die(); Press(Key.Enter); Type("Help"); }),
        ("dead-night", () => { TurnClock(0); Die(); }),
        ("announced", () => Host.ServerSendSystemAnnounce(TextFormat.Format(((BattleRoyaleMapInfo)GameInstance.MapInfos["Map02_Ash_Basin_MapInfo"]).StartMessage, 5))),
        ("loading", () => { UIManager.Instance!.ShowLoadingScene().Forget(); Step(10); }), // nothing is seen behind it
    ];

    // Of those who live there, whose name is the longest.
    private static void Warn()
    {
        // The tuple compares the length first and the title second, so two names of equal length
        // give the same foe in each run. Somebody must be of a higher level than the hero, for
        // MaxBy gives null when nothing is left to choose from.
        var foe = Scenes.FindAll<BaseMonsterCharacterEntity>().Where(foe => foe.Level > Hero.Level).MaxBy(foe => (foe.Title.Length, foe.Title))!;
        ((BrevantCharacterController)Controller).TellOfDanger(foe);
        Step(30);
    }

    /// <summary>
    /// Searched for at each use instead of being kept, so it follows whoever is spawned now. First
    /// throws when the hero is alone. As each use walks the scene, ShowVip takes it into a local
    /// first.
    /// </summary>
    private static BasePlayerCharacterEntity Other => Scenes.FindAll<BasePlayerCharacterEntity>().First(player => player != Hero && player.Identity.IsSpawned);

    /// <summary>
    /// This cast and the two below fail at once if the game runs with another controller, manager
    /// or screen than the pages are written for.
    /// </summary>
    private static PlayerCharacterController Controller => (PlayerCharacterController)BasePlayerCharacterController.Singleton!;

    private static LanRpgNetworkManager Host => (LanRpgNetworkManager)BaseGameNetworkManager.Singleton!;

    private static UISceneGameplay Screen_ => (UISceneGameplay)BaseUISceneGameplay.Singleton!;

    /// <summary>
    /// Where each villager stood when Prepare first saw him. MeetEverybody moves them, and the next
    /// Prepare sets them back from here.
    /// </summary>
    private static readonly Dictionary<NpcEntity, Vector3> usualPlaces = [];
    /// <summary>
    /// Filled by LeaveSafety with the areas it has switched off; Prepare switches them on again and
    /// empties the list.
    /// </summary>
    private static readonly List<SafeArea> leftZones = [];
    /// <summary>
    /// What the hero held when Prepare first ran, and null until then. That first call has to come
    /// before any page changes her weapons, or the wrong ones would be given back from then on.
    /// </summary>
    private static (CharacterItem Right, CharacterItem Left)? usualHands;

    /// <summary>Everybody owns the same before each page.</summary>
    private static void Prepare()
    {
        // Several pages switch the activity of beasts off and leave it so, such as StandInCamp for
        // all monsters. Without this the beasts of later pages would stand still.
        WakeBeasts();
        // An area may have been destroyed since it was left, and only those that still exist can
        // be switched on.
        foreach (var zone in leftZones.Where(zone => zone.Exists()))
            zone.GameObject.SetActive(true);
        leftZones.Clear();
        // Buildings that belong to the scene stay, while those put up by Build go. This is also
        // what lets Build take the first building of the hero for the new one. The array is filled
        // beforehand, so that destroying does not disturb the search.
        foreach (var building in Scenes.FindAll<BuildingEntity>().Where(building => !building.IsSceneObject).ToArray())
            building.Identity.NetworkDestroy();
        var blade = Make("WatchmansBlade", 1, 4);
        blade.Sockets = [Item("RockCrystal").DataId];
        var bow = Make("HuntingBow", 1, 3);
        // The repair page opens with this bow, so its wear is set here and does not depend on what
        // was done with it before.
        bow.durability = 400;
        (Hero.Exp, Hero.Gold, Hero.UserCash, Hero.StatPoint, Hero.SkillPoint) = (100, 1234, 0, 0, 0);
        // The order matters, because pages name things by their place: 0 is the blade, 1 is the
        // bow. The refine page, for one, opens with place 1. New things belong at the end.
        Carry(
            blade, bow, Make("IronBar", 12), Make("Charcoal", 3), Make("Amber", 2), Make("BearClaw", 1), Make("Log", 40), Make("Stone", 7),
            Make("HealthPotion", 5), Make("HuntersFeast", 2), Make("IronHelmet", 1), Make("flint", 5), Make("StorageChest", 1));
        // A duel that a page left open is ended here, and a hundred steps let its end pass, so
        // that nothing of it is seen on the next page. Without a duel no time is spent.
        if (Hero.Dueling.DuelingCharacter is not null)
        {
            Hero.Dueling.EndDueling(null);
            Step(100);
        }
        if (Other.Get<PlayerCharacterVendingComponent>() is { Data.isStarted: true } stall)
            stall.CallServerStopVending();
        // The pages about hosting change the start type; for the others the game counts as played
        // alone.
        Host.startType = GameStartType.SinglePlayer;
        // Pages such as dead leave somebody without health. This comes before the teleport further
        // down, so that the teleport has the last word on where the hero stands.
        Revive();
        JoinParty(null);
        // Declined on both sides, because trade-request is sent by the other player and
        // trade-asked by the hero.
        Hero.Dealing.CallServerDeclineDealingRequest();
        Other.Dealing.CallServerDeclineDealingRequest();
        // Nor waits anybody for an answer, or lies what was dropped for another page.
        if (RequestsDialogPanel.Instance is { } questions)
        {
            questions.uiPartyInvitation?.Hide();
            questions.uiGuildInvitation?.Hide();
            questions.uIDuelingRequest?.Hide();
        }
        // What a spawn area has laid out belongs to the world and stays. Only things without such
        // an area, and with something in them, are taken for leftovers.
        foreach (var dropped in Scenes.FindAll<ItemDropEntity>().Where(thing => thing.SpawnArea is null && thing.DropItems.Count > 0).ToArray())
            dropped.Identity.NetworkDestroy();
        Hero.FactionId = GameInstance.Factions.Keys.First();
        Controller.SetAutoCombat(false, UIAutoCombatManager.Instance?.ToggleAutoCombat);
        // The place from which the pages count their offsets, for example the 1.5 units to the
        // second player in trade-request-shop.
        Hero.Teleport(new Vector3(112, 0, 110), Quaternion.Identity, false);
        (Hero.Level, Hero.EquipWeaponSet) = (1, 0);
        // Kept on the first call alone; each later call finds it filled and gives the same two
        // things back.
        usualHands ??= (Hero.EquipWeapons.rightHand, Hero.EquipWeapons.leftHand);
        Hero.EquipWeapons = new() { rightHand = usualHands.Value.Right, leftHand = usualHands.Value.Left };
        // Whoever was brought here for another page.
        foreach (var beast in Scenes.FindAll<BaseMonsterCharacterEntity>().Where(beast => beast.Characteristic == MonsterCharacteristic.Aggressive && Vector3.Distance(beast.EntityTransform.Position, Hero.EntityTransform.Position) < 40).ToArray())
            beast.NetworkDestroy();
        // TryAdd notes a place and returns true for a villager seen for the first time, who is
        // then left alone. It returns false for one already known, and he is moved back. The first
        // call thus moves nobody.
        foreach (var somebody in Scenes.FindAll<NpcEntity>().Where(npc => !usualPlaces.TryAdd(npc, npc.EntityTransform.Position)))
            somebody.EntityTransform.Position = usualPlaces[somebody];
        // Pages at night and quests-hour turn the clock, so noon is set again.
        TurnClock(12);
        // Wherever the page before has looked; the other stands beside her, not before.
        Scenes.FindFirst<FollowCameraControls>()!.yRotation = 180;
        // The hero's position is read only after these steps, so that the other is placed beside
        // where she has come to stand.
        Step(10);
        Other.Teleport(Hero.EntityTransform.Position + new Vector3(-1.6f, 0, -0.6f), Quaternion.Identity, false);
        // Last of all, so that whatever the steps above have put into the chat is wiped too.
        ForgetTalks();
    }

    /// <summary>
    /// The history is emptied first. Each handler is then taken off the messages before it is put
    /// on again, so that it does not receive a line twice. At the end the number of unread lines on
    /// the small chat goes back to zero.
    /// </summary>
    private static void ForgetTalks()
    {
        UIChatHistory.ChatMessages.Clear();
        foreach (var chat in Scenes.FindAll<UIChatHandler>())
        {
            chat.RemoveOnClientReceiveChatMessage();
            chat.SetOnClientReceiveChatMessage();
        }
        First<MiniChatPanel>().unread?.SetNotificationCount(0);
    }

    /// <summary>In a bag with all its places.</summary>
    private static void Carry(params CharacterItem[] things)
    {
        // Replaces the whole bag instead of adding to it, with the first argument at place 0.
        // Called without arguments it leaves only empty places, which pages such as off-make use
        // to show what is lacking.
        Hero.NonEquipItems = [.. things];
        Hero.FillEmptySlots();
    }

    private static void Revive()
    {
        // A dead hero comes back by the same request and response that the client uses, and only
        // then. The ten steps give the answer time to arrive, and the full health is set after
        // them, so that it replaces whatever the respawn gave her.
        if (Hero.IsDead())
            GameInstance.ClientCharacterHandlers!.RequestRespawn(new(), ClientCharacterActions.ResponseRespawn);
        Step(10);
        Hero.CurrentHp = Hero.MaxHp;
        // The other player is touched only when he is dead. If he lives he keeps the health he
        // has, such as the third that MeetParty leaves him.
        if (!Other.IsDead())
            return;
        Other.CurrentHp = Other.MaxHp;
        Other.OnRespawn();
    }

    /// <summary>Nothing has more to tell.</summary>
    private static void OpenFullItem(string id)
    {
        // Level 5 and three gems make its card as long as it gets. The gems are set before the
        // thing goes into the bag, since nothing here writes it back afterwards.
        var thing = Make(id, 1, 5);
        thing.Sockets = [Item("RockCrystal").DataId, Item("Dawnstone").DataId, Item("BearClaw").DataId];
        Hero.IncreaseItems(thing);
        Press(Key.I);
        Step(10);
        Click(InBag(id));
    }

    private static void WearOut()
    {
        // With a durability of 1 nearly everything is left to mend. The page anvil-repair calls
        // this before it opens the popup, while anvil-repair-none opens the same popup without it.
        foreach (var id in (string[])["SteelSword", "SilverSpear"])
        {
            var weapon = Make(id, 1);
            weapon.durability = 1;
            Hero.IncreaseItems(weapon);
        }
    }

    private static void GoHome()
    {
        // The rooms are first taken out of the hero's skills and then added anew, so a second call
        // makes no doubles. The first gets level 10 and each other its index plus 3: hs_bedroom 4,
        // hs_kitchen 5, and so on to 8 for hs_storeroom.
        string[] rooms = ["hs_house", "hs_bedroom", "hs_kitchen", "hs_library", "hs_workshop", "hs_storeroom"];
        Hero.Skills = [.. Hero.Skills.Where(skill => !rooms.Contains(skill.GetSkill()?.Id)), .. rooms.Select((id, i) => CharacterSkill.Create(GameInstance.FindSkill(id)!, i == 0 ? 10 : i + 3))];
        // Comes on top of what she has, so each call adds another 500 of every currency.
        foreach (var currency in GameInstance.Currencies.Values)
            Hero.IncreaseCurrency(currency, 500);
        EnterHome<HomeSystemPanel>();
    }

    /// <summary>
    /// T is the screen that is expected behind the button: BeginHouse for a hero without a house,
    /// HomeSystemPanel after GoHome has given her the rooms. The level is raised first because the
    /// button refuses a hero of level 1, as the page off-home shows.
    /// </summary>
    private static void EnterHome<T>() where T : HomeScreen
    {
        Hero.Level = 30;
        Step(5);
        Click(GenericLayoutPanel.Instance!.HomeButton!);
        // The screen being there is not enough. The fade has to be over as well, or the picture
        // would be taken while it is still going on.
        StepUntil(() => Scenes.FindFirst<T>() is not null && UIManager.Instance is { IsFadeIn: true, IsFading: false }, "no house");
        Step(30);
    }

    /// <summary>
    /// Puts the quests straight into the list instead of asking the server for them, with six hides
    /// in the bag. Six is also what HandIn brings for HidesForMira, so that quest has all it asks
    /// for while another one may draw on the same hides.
    /// </summary>
    private static void ShareHides()
    {
        Hero.Quests = [];
        Array.ForEach(["HidesForMira", "NoticeHides", "WheelForJoss"], id => Hero.Quests.Add(new() { dataId = BaseGameData.MakeDataId(id) }));
        Hero.IncreaseItems(Make("Hide", 6));
        Step(60);
    }

    private static void TakeQuests()
    {
        // Quests are named by their place here and in several pages, so the order must stay: 0 is
        // complete, 2 and 3 are followed. FollowSeveral adds 4 and 5, and quests-unmarked takes
        // the marks from 2 and 3 again. A new quest belongs at the end.
        string[] taken = ["ThreeChickens", "WordWithNils", "WheatForOdo", "HidesForMira", "HandsThatCook", "SmokeForWren"];
        Hero.Quests = [.. taken.Select(id => new CharacterQuest { dataId = BaseGameData.MakeDataId(id) })];
        Hero.Quests[0].isComplete = Hero.Quests[2].isTracking = Hero.Quests[3].isTracking = true;
        Hero.IncreaseItems(Make("Hide", 6));
    }

    private static void Advance()
    {
        // The choice of a class is stored before points and level are given, so that it can be
        // read by the time the ten steps at the end let the game notice the change.
        Preferences.SetString("ClassNameSave", "Guardian");
        Preferences.SetString("ClassAttributeSave", "TYPE_A");
        (Hero.StatPoint, Hero.SkillPoint) = (5, 3);
        // One level up, starting again after 30: 1 becomes 2, 29 becomes 30 and 30 becomes 1. The
        // level thus changes at each call and stays within 1 to 30.
        Hero.Level = Hero.Level % 30 + 1; // nobody is advised beyond the last
        Step(10);
    }

    /// <summary>At a button that does nothing now, so that it says why.</summary>
    private static void PointAtOff(string why)
    {
        Step(10);
        // The widget is found by its refusal and not by its name. It has to be off and to give
        // just this reason, so a page fails here when the button can be pressed or says something
        // else. The steps afterwards give the tip time to open.
        MoveTo(First<Selectable>(widget => widget is { IsInteractable: false } && widget.Refusal == Localize(why)));
        Step(20);
    }

    /// <summary>Outside the village.</summary>
    private static HarvestableEntity BerryBush => First<HarvestableEntity>(plant => plant.harvestable!.Name == "BerryBushes");

    private static void Harvest() => Harvest(BerryBush);

    /// <summary>
    /// Works by mouse and not by a call, so the way from a click to the harvest is gone through as
    /// well. StandBefore has to come first, because hero and camera decide where on the screen the
    /// plant lies.
    /// </summary>
    private static void Harvest(HarvestableEntity plant)
    {
        StandBefore(plant);
        var place = Engine.Pictures.Camera.Main!.WorldToScreen(plant.OpponentAimTransform.Position);
        Mouse.MoveTo(new(place.X, place.Y));
        Mouse.Set(MouseButton.Left, true);
        // The button is held for two steps, so that the press is seen before it is let go.
        Step(2);
        Mouse.Set(MouseButton.Left, false);
        Step(90);
    }

    /// <summary>All who live there are stronger, and nobody moves.</summary>
    private static ItemDropEntity StandInCamp()
    {
        LeaveSafety();
        // The horn is found by what its place may give and not by the name of an object, so it
        // doesn't matter what else lies in the camp.
        var horn = Scenes.FindAll<ItemDropEntity>().First(thing => thing.itemDropManager.MayGive(GameInstance.Items[BaseGameData.MakeDataId("SignalHorn")]));
        // Reaches all monsters of the scene, not just those of the camp. They stay so until
        // Prepare calls WakeBeasts.
        foreach (var guard in Scenes.FindAll<MonsterCharacterEntity>())
            guard.Get<MonsterActivityComponent>()!.Enabled = false;
        Hero.Teleport(horn.EntityTransform.Position + new Vector3(0.5f, 0.2f, 0), Quaternion.Identity, true);
        Step(20);
        return horn;
    }

    /// <summary>Before the eyes of those whose it is.</summary>
    private static void ReachForHorn()
    {
        // The level is set before the camp is entered. StandInCamp leaves it alone, as the page
        // rest-strong comes there with level 1.
        Hero.Level = 6;
        var horn = StandInCamp();
        // Only those within 14 units are turned towards the hero. As StandInCamp has switched
        // their activity off, they stay turned.
        foreach (var guard in Scenes.FindAll<MonsterCharacterEntity>().Where(foe => Vector3.Distance(foe.EntityTransform.Position, Hero.EntityTransform.Position) < 14))
            guard.EntityTransform.Rotation = Angles.LookRotation(MapPlane.Along(Hero.EntityTransform.Position - guard.EntityTransform.Position));
        // Asked of the server like a real attempt. Only three steps pass, so the page shows its
        // first moment.
        Hero.CallServerPickup(horn.ObjectId);
        Step(3);
    }

    /// <summary>
    /// The counterpart to the many places that set Enabled to false. It expects the component on
    /// each monster and throws if one lacks it.
    /// </summary>
    private static void WakeBeasts()
    {
        foreach (var beast in Scenes.FindAll<MonsterCharacterEntity>())
            beast.Get<MonsterActivityComponent>()!.Enabled = true;
    }

    private static void Fight()
    {
        LeaveSafety();
        MeetWolf();
        // Set after MeetWolf, whose last steps may already have cost her health; 80 is then what
        // the page begins with.
        Hero.CurrentHp = 80;
        Step(5);
    }

    /// <summary>Blood of both sides is shed at once.</summary>
    private void FightTogether()
    {
        LeaveSafety();
        // The party comes before the wolves, as its forty steps would otherwise be spent under
        // their attack.
        MeetParty();
        var wolf = MeetWolf();
        MeetWolf(1);
        Other.Teleport(Hero.EntityTransform.Position + new Vector3(1.5f, 0, 0), Quaternion.Identity, false);
        Step(5);
        // The numbers are handed to the screen directly and take no health from anybody. So all
        // three are sure to rise in the same moment, whatever the wolves do.
        foreach (var (victim, amount) in ((DamageableEntity, int)[])[(wolf, 14), (Other, 23), (Hero, 9)])
            Screen_.PrepareCombatText(victim, CombatAmountType.NormalDamage, amount);
        Step(14);
        // Filmed here, while the numbers are still in the air.
        Film("fight-together");
    }

    /// <summary>
    /// Shows the numbers of healing and mana over both players at once without healing anybody. The
    /// name of the picture is fixed to the one page that calls this, so a second caller would write
    /// over it.
    /// </summary>
    private void Heal()
    {
        foreach (var somebody in (DamageableEntity[])[Hero, Other])
        {
            Screen_.PrepareCombatText(somebody, CombatAmountType.HpRecovery, 24);
            Screen_.PrepareCombatText(somebody, CombatAmountType.MpRecovery, 8);
        }
        Step(14);
        Film("night-healed");
    }

    /// <summary>
    /// The king is brought like a wolf, by his kind. Half his health leaves room for a gain to be
    /// seen, and being the target puts him on the screen. His activity is off, but the component is
    /// still there, and both callers use it inside heal, one for its cover and one for TakeTribute.
    /// </summary>
    private static void Heal(Action<MonsterCharacterEntity> heal)
    {
        LeaveSafety();
        var king = MeetWolf(kind: "Otto");
        king.Get<MonsterActivityComponent>()!.Enabled = false;
        king.CurrentHp = king.MaxHp / 2;
        Screen_.SetTargetEntity(king);
        heal(king);
        Step(12, 0.03);
    }

    /// <summary>Everything that rises over heads does so at once.</summary>
    private void FightPack()
    {
        LeaveSafety();
        // MeetWolf() has to come first, since only a call with no others before it moves the hero
        // onto the lane. The wolves stand 0, 2 and 4 units to the side.
        MonsterCharacterEntity[] wolves = [MeetWolf(), MeetWolf(1), MeetWolf(2)];
        var blow = 0;
        Film(
            "fight-words",
            12,
            () =>
            {
                // Three wolves bite while twelve pictures are taken. Full health before each of
                // them keeps the hero on her feet.
                Hero.CurrentHp = Hero.MaxHp;
                UICombatText?[] kinds = [Screen_.uiCombatTextNormalDamage, Screen_.uiCombatTextStrayDamage, Screen_.uiCombatTextMiss, Screen_.uiCombatTextCriticalDamage];
                // Both places are read before blow grows. The first text goes to wolf 0 with kind
                // 0 and says 12, the fifth to wolf 1 with kind 0 and says 16. With three wolves
                // and four kinds, twelve pictures show each pair once.
                Screen_.SpawnCombatText(wolves[blow % wolves.Length].CombatTextTransform, kinds[blow % kinds.Length], 12 + blow++, false);
            });
    }

    /// <summary>A foe comes from where the camera is.</summary>
    private void FightAtLens()
    {
        LeaveSafety();
        var wolf = MeetWolf();
        wolf.Get<MonsterActivityComponent>()!.Enabled = false;
        var eye = Engine.Pictures.Camera.Main!.Transform;
        foreach (var away in new[] { 1.5f, 2.2f, 3 })
        {
            // The direction from the camera to the hero, made level. The wolf is set on this line,
            // 1.5, 2.2 and 3 units from the camera, so it comes between lens and hero.
            var way = (Hero.EntityTransform.Position - eye.Position) with { Y = 0 };
            var place = Errand.FindGround(eye.Position + way.Normalized() * away);
            for (var frame = 0; frame < 20; frame++)
            {
                Step(1, 0.03);
                // Set again after each step, so that nothing the step does to the wolf can carry
                // it off.
                wolf.EntityTransform.SetPose(place, Angles.LookRotation(way));
                // Frames 4, 9, 14 and 19 are drawn, which makes four drawings for each distance
                // before the one that is saved.
                if (frame % 5 == 4)
                    Draw(0.25f); // what is in the way fades with each picture
            }
            Film($"fight-at-lens-{away:0.0}");
        }
    }

    /// <summary>
    /// Does what TakeAim does, but with the safe areas off and with sixty steps after aiming, so
    /// that the view has time to settle. The bow is again in hand for twenty steps before the
    /// controller is told to aim.
    /// </summary>
    private void AimAtWolf()
    {
        LeaveSafety();
        Hero.EquipWeapons = new() { rightHand = CharacterItem.Create(GameInstance.Items[BaseGameData.MakeDataId("HuntingBow")]) };
        Step(20);
        ((BrevantCharacterController)BasePlayerCharacterController.Singleton!).AimTigger();
        Step(60);
    }

    private static void ShowVip(int level)
    {
        var bob = Other;
        // Levels count from 1 and the list from 0, so level 12 reads entry 11 and level 7 entry 6.
        // Both players get the experience of that entry. A level of 0, or one beyond the list,
        // would throw.
        Hero.VipExp = bob.VipExp = GameInstance.VipDatas![level - 1].Exp;
        (bob.CurrentHp, bob.ShieldPoints) = (90, 60);
    }

    private static void MeetEverybody()
    {
        var place = Hero.EntityTransform.Position + new Vector3(0, 0, -6);
        // Rows of four, 1.2 apart and 1.5 from row to row. Number 5 has 5 % 4 = 1 and 5 / 4 = 1,
        // so he stands at -0.8 to the side in the second row. Villagers that are not spawned or
        // have no body are left where they are.
        foreach (var (i, npc) in Scenes.FindAll<NpcEntity>().Where(npc => npc.Identity.IsSpawned && BodyView.Find(npc.GameObject) is not null).Index())
            npc.EntityTransform.Position = place + new Vector3(i % 4 * 1.2f - 2, 0, i / 4 * 1.5f);
    }

    private static void HandIn(string who, string quest, string item, int amount)
    {
        // A quest may ask for others to be done before it, and those are added as complete, or it
        // could not be handed in. A quest that asks for none has null here, which becomes an empty
        // list.
        var before = GameInstance.Quests[BaseGameData.MakeDataId(quest)].requirement.completedQuests ?? [];
        (Hero.Level, Hero.Quests) = (5, [new() { dataId = BaseGameData.MakeDataId(quest) }]);
        foreach (var done in before)
            Hero.Quests.Add(new() { dataId = done.DataId, isComplete = true });
        Hero.IncreaseItems(Make(item, amount));
        TalkTo(who);
        // Only an answer with an icon is looked for, which is the one about the quest. If the
        // villager has no such answer, First throws and the page fails.
        Click(First<UINpcDialogMenu>(answer => answer.Data.icon is not null));
        Step(10);
    }

    private static void Talk()
    {
        // The lines go straight to the client's receiver, so nobody has to be there to send them.
        // They cover four channels, and the first is long enough to wrap.
        foreach (var (channel, name, text) in ((ChatChannel, string, string)[])[
            (ChatChannel.Local, "Bob", "Has anybody seen my other boot? It is brown, left, and dearly missed."),
            (ChatChannel.Party, "Evangeline of Moss", "Two wolves behind the mill."),
            (ChatChannel.Guild, "Cid", "The storage is full of wheat again."),
            (ChatChannel.Whisper, "Bob", "Don't tell them about the boot."),
            (ChatChannel.Local, "Dora", "I have it. It is ten gold now."),
        ])
            ClientGenericActions.ClientReceiveChatMessage(new() { channel = channel, senderName = name, message = text });
        Step(5);
    }

    // While the talk goes on.
    private static void SpeakHere()
    {
        // The talk with the villager is given time to appear before the line comes in.
        Step(40);
        // Unlike the lines of Talk, this one carries the id of its sender, which ties it to the
        // hero herself and not just to a name.
        ClientGenericActions.ClientReceiveChatMessage(new()
        {
            channel = ChatChannel.Local,
            senderName = Hero.CharacterName,
            senderId = Hero.Id,
            message = "Has anybody seen my other boot? It is brown, left, and dearly missed. Whoever brings it home gets the right one as well.",
        });
        Step(20);
    }

    /// <summary>Somebody talks before one who has work, to whom a pin leads.</summary>
    private static void StandBySpeaker()
    {
        // Single throws when no spawned villager has this graph, and also when two have it, so the
        // page cannot pick the wrong one unnoticed.
        var cook = Scenes.FindAll<NpcEntity>().Single(npc => npc.Identity.IsSpawned && npc.Graph!.Name == "Odo");
        Hero.Teleport(cook.EntityTransform.Position + cook.EntityTransform.Forward * 6, Quaternion.Identity, false);
        // The hero stands 6 units before the cook and the other 2 units before him, but 1.5 to the
        // side, so that he doesn't hide the cook from her.
        Other.Teleport(cook.EntityTransform.Position + cook.EntityTransform.Forward * 2 + cook.EntityTransform.Right * 1.5f, Quaternion.Identity, false);
        var ahead = -cook.EntityTransform.Forward;
        // The heading in degrees, counted from Z towards X: an ahead of (0, 0, 1) gives 0 and (1,
        // 0, 0) gives 90. The camera thus looks past the hero at the cook.
        Scenes.FindFirst<FollowCameraControls>()!.yRotation = float.RadiansToDegrees(MathF.Atan2(ahead.X, ahead.Z));
        Step(40);
        Talk();
    }

    /// <summary>She stands where a quest leads, too.</summary>
    private static void SendFriendAhead()
    {
        MeetParty();
        Hero.Quests = [new() { dataId = BaseGameData.MakeDataId("StrayForRhea"), isTracking = true }];
        // The quest must lead to a place, as both the result and its value are taken for granted
        // here. The friend is set right on it, so that his sign and that of the quest meet.
        var place = QuestPlaces.Of(Hero.Quests[0]).Place!.Value;
        Other.Teleport(place, Quaternion.Identity, false);
        var ahead = place - Hero.EntityTransform.Position;
        // Prepare leaves the camera at 180 degrees, from where the place may be out of sight, so
        // it is turned towards it.
        Scenes.FindFirst<FollowCameraControls>()!.yRotation = float.RadiansToDegrees(MathF.Atan2(ahead.X, ahead.Z));
        Step(60);
    }

    private static void Teach()
    {
        StandByFire();
        // The creation is only started here. The five steps let the popup come into being before
        // First looks for it.
        UIManager.Instance!.CreateDialog<DialogueSystemPopup>().Forget();
        Step(5);
        First<DialogueSystemPopup>().PlayDialogue([Localize("LESSON_SPEAR_3")], false);
        Step(60);
    }

    /// <summary>
    /// Goes to the client's handler directly, so the question appears without a party having been
    /// founded or a request having passed the server. Pages call it on top of a talk, a shop or a
    /// duel to see where the question then stands.
    /// </summary>
    private static void AskIntoParty() =>
        ClientPartyActions.NotifyPartyInvitation(new() { InviterName = Other.CharacterName, InviterLevel = 4, PartyId = 7 });

    private static void MeetParty()
    {
        Other.CurrentHp = Other.MaxHp / 3;
        var party = new PartyData(7, true, true, SocialCharacterData.Create(Hero));
        // People gives the other player and a copy of the hero. No added member may carry the
        // hero's own id, as she already leads the party, so hers would be changed to eva. A third
        // of the health makes the bars differ from full ones.
        foreach (var member in People())
            party.AddMember(member with { id = member.id == Hero.Id ? "eva" : member.id, currentHp = member.maxHp / 3 });
        party.AddMember(SocialCharacterData.Create(Hero) with { id = "cid", characterName = "Cid" });
        // Everybody but cid is marked as online, so that the list also has one who is away.
        foreach (var id in party.members.Keys.Where(id => id != "cid"))
            GameInstance.ServerCharacterHandlers!.MarkOnlineCharacter(id);
        // Only when all members are in, because JoinParty tells the client at once and the panels
        // then read the party.
        JoinParty(party);
        Step(40);
    }

    private static void StandBefore(BaseGameEntity thing, float distance = 4)
    {
        TurnClock(12);
        // Beasts within 30 units of the thing are removed, so that none disturbs the sixty steps
        // below.
        foreach (var beast in Scenes.FindAll<BaseMonsterCharacterEntity>().Where(beast => Vector3.Distance(beast.EntityTransform.Position, thing.EntityTransform.Position) < 30).ToArray())
            beast.NetworkDestroy();
        // A little to the side, so that the hero doesn't hide the thing from a camera at 0
        // degrees, which looks along Z. The usual distance of 4 puts her at (1.6, 0, -4) from it,
        // one of 1.5 at (0.6, 0, -1.5).
        Hero.Teleport(thing.EntityTransform.Position + new Vector3(distance * 0.4f, 0, -distance), Quaternion.Identity, false);
        Scenes.FindFirst<FollowCameraControls>()!.yRotation = 0;
        Step(60);
    }

    /// <summary>What beasts have left. A quest asks for what was taken just now, some lies at hand, some ten to fifteen metres off.</summary>
    private static void LieAbout()
    {
        // The quest is there before anything drops, so that the hide picked up below already
        // counts for it.
        Hero.Quests = [new() { dataId = BaseGameData.MakeDataId("HidesForMira"), isTracking = true }];
        var (stand, ahead) = Play.Lane.Find(18);
        Hero.Teleport(stand, Angles.LookRotation(ahead), false);
        Scenes.FindFirst<FollowCameraControls>()!.yRotation = float.RadiansToDegrees(MathF.Atan2(ahead.X, ahead.Z));
        Step(20);
        // A level direction square to the lane; Leave multiplies it by aside, so a negative number
        // lies on the other side.
        var right = Vector3.Cross(ahead, Vector3.UnitY);
        // This hide lies one unit ahead and is picked up by the key below, which gives the quest
        // its news. The rest is laid out only afterwards, or the key might take some of that
        // instead.
        Leave("Hide", 1, 0);
        Step(20);
        Press(Key.G);
        Step(20);
        foreach (var (id, away, aside) in new[] { ("Feather", 1, 1), ("BearClaw", 1, -1), ("Hide", 15, -4), ("Feather", 12, 2), ("IronSword", 15, 5) })
            Leave(id, away, aside);
        Step(40);

        // The ground is looked for at each place, since the lane need not be level.
        void Leave(string id, float away, float aside) => ItemDropEntity.Drop(
            GameInstance.Singleton.itemDropEntityPrefab, Errand.FindGround(stand + ahead * away + right * aside), RewardGivenType.KillMonster, Make(id, 1), 600);
    }

    /// <summary>Behind the hero's back.</summary>
    private static void AttackFriend()
    {
        // Away from where the camera looks, and level but not stretched back to length 1. With a
        // camera that looks down by 30 degrees the factor is about 0.87, so 9 units become nearly
        // 8.
        var back = -Engine.Pictures.Camera.Main!.Transform.Forward with { Y = 0 };
        Other.IsImmune = false;
        Other.Teleport(Hero.EntityTransform.Position + back * 9, Quaternion.Identity, false);
        var wolf = Scenes.FindAll<MonsterCharacterEntity>().First(monster => monster.CharacterDatabase?.Id == "Wolf_MonsterCharacter");
        wolf.Get<MonsterActivityComponent>()!.Enabled = false; // or it would run home
        // Further back on the same line, so that the friend stands between the hero and the wolf.
        wolf.Teleport(Other.EntityTransform.Position + back * 2, Quaternion.Identity, true);
        wolf.SetTargetEntity(Other);
        Step(20);
    }

    private static void LeaveLootOfTwo()
    {
        // Dropped with the ids of both players, which LieAbout does not give, so that it belongs
        // to the two of them. It lies one unit before the hero.
        ItemDropEntity.Drop(
            GameInstance.Singleton.itemDropEntityPrefab, Hero.EntityTransform.Position + Hero.EntityTransform.Forward, Quaternion.Identity,
            RewardGivenType.KillMonster, Make("Hide", 1), [Hero.Id, Other.Id], 600);
        Step(40);
    }

    private static void TellNews()
    {
        // These are only notices to the client. No experience is gained and nothing comes into the
        // bag, so a page can call this without changing what it shows there.
        ClientGenericActions.NotifyRewardExp(RewardGivenType.KillMonster, 15);
        foreach (var id in (string[])["Hide", "Log", "MoonGloves", "GreatHealthPotion"])
            ClientGenericActions.NotifyRewardItem(RewardGivenType.KillMonster, Item(id).DataId, 2);
        // With nothing open a hint is told in words; over a panel or a talk it is the message
        // about too much weight. Both ways of telling are thus seen in the place where they would
        // turn up.
        if (PanelAccess.IsNoneOpen && NpcDialogPopup.Instance is null)
            ClientGenericActions.ClientReceiveGameMessage(UIFormatKeys.UI_FORMAT_SIMPLE, [Localize("TEXT_GATHER_WITHOUT_TOOL")]);
        else
            ClientGenericActions.ClientReceiveGameMessage(UITextKeys.UI_ERROR_WILL_OVERWHELMING);
        Step(30);
    }

    private static void JoinParty(PartyData? party)
    {
        // A null party means leaving: the id becomes 0 and the notice is one of ending. The id and
        // the joined party are set before the notice goes out, so that whoever listens already
        // finds the new state.
        Hero.PartyId = party?.id ?? 0;
        GameInstance.JoinedParty = party;
        ClientPartyActions.NotifyPartyUpdated(party is null ? UpdatePartyMessage.UpdateType.Terminate : UpdatePartyMessage.UpdateType.Create, party);
    }

    private static void AskBeforeGuestsLeave()
    {
        Other.UserId = "bob";
        // The game asks about guests only if there are some, so the other player is entered under
        // a connection of his own. He is taken out again right after the press, so that later
        // pages have no guest.
        Host.ServerUserHandlers!.AddPlayerCharacter(77, Other);
        Open<MainMenuPopup>();
        Step(10);
        First<MainMenuPopup>().LogoutButton!.Press();
        Host.ServerUserHandlers.RemovePlayerCharacter(77);
    }

    private static void PressRow(ItemCraftFormula formula)
    {
        Step(10);
        // The row is found by the recipe it holds, which works in any language and for any order
        // of the list. The popup must be open by now, hence the ten steps above.
        var row = First<CraftPopup>().FilterCraft.CraftItemList.First(row => row.Data == formula.ItemCraft);
        // A row may lie outside the visible part of a long list. It is scrolled into view and
        // given five steps to come to rest before it is clicked.
        row.GetInParent<ScrollView>()!.Show((RectTransform)row.Transform);
        Step(5);
        Click(row);
    }

    private static void ReadLetter()
    {
        Open<MailboxPopup>();
        Step(10);
        var letters = First<UIMailList>();
        // The list is filled by hand below, so the sign for an empty list has to be switched by
        // hand as well.
        letters.listEmptyObject!.SetActive(false);
        letters.listFilledObject!.SetActive(true);
        letters.CacheList.Generate<MailListEntry>(
            [new() { Title = "Your other boot", SenderName = "Dora" }, new() { Title = "Wheat, wheat, wheat and a question about the mill", SenderName = "Evangeline of Moss", IsRead = true }, new() { Title = "The mill turns again", SenderName = "Cid" }],
            (_, mail, made) =>
            {
                made!.Get<UIMailListEntry>()!.Data = mail;
                made.Get<UIMailListEntry>()!.Show();
                // Each entry is also made known to the selection, or Get(0) below would have
                // nothing to select.
                letters.CacheSelectionManager.Add(made.Get<UIMailListEntry>()!);
            });
        letters.CacheSelectionManager.Get(0)!.OnClickSelect();
        Step(10);
        Press(Key.Escape); // only servers keep letters
        // The sheet is shown again after Escape and given a letter made here, with a thing and
        // gold attached.
        letters.uiDialog!.Show();
        // 4000 seconds before now, a little over an hour, so its age reads the same in each run.
        var letter = new Mail { Title = "Your other boot", SenderName = "Dora", Content = "It was in the well. Don't ask.\n\nThe stew is for the road.", Gold = 25, SentTimestamp = Time.UnixSeconds - 4000 };
        letter.Items.Add(Make("HuntersFeast", 2));
        letters.uiDialog.UpdateData(letter);
    }

    private static void TakeSomeDays()
    {
        var days = Scenes.FindAll<UIDailyRewardItem>();
        // One day has to be marked as today, which needs the popup to be open and filled;
        // otherwise First throws.
        var today = days.First(day => day.todayIndicator is { ActiveSelf: true }).Day;
        foreach (var day in days)
        {
            // Earlier days count as claimed except those that leave 1 when divided by 4. If today
            // is 7, then 2, 3, 4 and 6 are claimed while 1 and 5 were missed. A day already
            // claimed stays so.
            day.Data.isClaimed |= day.Day < today && day.Day % 4 != 1;
            // If today is 7 the bound is 2 and the days from 3 on were awaited; if today is 4 it
            // is 1 and they begin with 2.
            day.WasAwaited = day.Day > Math.Min(2, today - 3);
            day.ForceUpdate();
        }
    }

    private static void ChooseReward(string quest, string reward)
    {
        // The wish is static and would carry a choice over from a page before.
        UIQuestRewardItemSelection.Wish = default;
        Screen_.ShowQuestRewardItemSelection(GameInstance.Quests[BaseGameData.MakeDataId(quest)]);
        Step(10);
        // Searched for within the selection only, as the same thing may be shown elsewhere too, in
        // the bag for instance.
        Click(First<UIQuestRewardItemSelection>().GameObject.GetAllInChildren<UICharacterItem>().First(thing => thing.Item?.Id == reward));
        Step(10);
    }

    private static void VisitStall()
    {
        // The stall names its wares by the ids of things in the seller's bag, so the bag is filled
        // first. With the 1234 gold from Prepare the hero can pay a price of 70, but not one of
        // 2400.
        Other.NonEquipItems = [Make("IronBar", 2), Make("HuntingBow", 1, 2)];
        Other.Get<PlayerCharacterVendingComponent>()!.CallServerStartVending(
            "Iron and more",
            [new StartVendingItem { id = Other.NonEquipItems[0].id, amount = 2, price = 70 }, new StartVendingItem { id = Other.NonEquipItems[1].id, amount = 1, price = 2400 }]);
        Step(5);
        Screen_.ShowVending(Other);
    }

    private static void FollowSeveral()
    {
        TakeQuests();
        // Together with places 2 and 3 from TakeQuests four quests are followed at once.
        Hero.Quests[4].isTracking = Hero.Quests[5].isTracking = true;
        Step(60);
    }

    /// <summary>Its warning is where the news stands.</summary>
    private static void StandBesidePortal()
    {
        var (portal, eye) = (First<WarpPortalEntity>().EntityTransform, Engine.Pictures.Camera.Main!.Transform);
        // Seen from the camera, the hero is set 6 units nearer than the portal and 7 to the right
        // of it. The direction is made level and brought back to length 1, so that the 6 are units
        // on the ground whatever the tilt. The camera is read before she moves.
        Hero.Teleport(portal.Position - (eye.Forward with { Y = 0 }).Normalized() * 6 + eye.Right * 7, Quaternion.Identity, false);
        Step(40);
    }

    private static void ShowTheWayBack()
    {
        UIManager.Instance!.CreateDialog<NavigatorPopup>().Forget();
        // The popup is created without being awaited, and the target below can only be added once
        // it is there.
        StepUntil(() => Scenes.FindFirst<NavigatorPopup>() is not null, "nobody shows the way");
        var eye = Engine.Pictures.Camera.Main!.Transform;
        // Sixty units behind the camera, so the goal is out of sight and the sign has to show the
        // way back.
        var place = First<NavigatorPopup>().CreateNavigatorObject(eye.Position - eye.Forward * 60, ENavigatorType.PIN_MAP)!;
        First<NavigatorPopup>().AddNewTarget(place.Transform, ENavigatorType.PIN_MAP, -1);
    }

    /// <summary>
    /// A short tap rather than a long hold: two steps down and three up, so that the next call
    /// counts as a press of its own. The pad is declared present first, which no other helper here
    /// does, so the first tap also brings the pad into play.
    /// </summary>
    private static void Hold(PadButton button)
    {
        var pad = Gamepads.All[0];
        pad.IsPresent = true;
        pad.Set(button, true);
        Step(2);
        pad.Set(button, false);
        Step(3);
    }

    /// <summary>With two sets of weapons, arrows, and much that can be done at once.</summary>
    private static void StandByFire()
    {
        var cook = Scenes.FindAll<NpcEntity>().Single(npc => npc.Identity.IsSpawned && npc.Graph!.Name == "Odo");
        Hero.Teleport(cook.EntityTransform.Position + cook.EntityTransform.Forward * 1.2f, Quaternion.Identity, false);
        // The set is chosen before the bow is put in hand, as SetHandItem is given no set. The
        // first set keeps the usual weapons, so there are two to change between.
        Hero.EquipWeaponSet = 1;
        Hero.SetHandItem(false, Make("HuntingBow", 1));
        Step(20);
    }

    /// <summary>
    /// Buttons are clicked by the words they show. Pages keep the key and ask for the words here,
    /// so that they hold in whichever language is set.
    /// </summary>
    private static string Localize(string key) => LocalizeManager.Instance.GetText(key);

    /// <summary>
    /// In hours of the day: the pages use 0 for night, 12 for noon and 14 for a quest that depends
    /// on the hour.
    /// </summary>
    private static void TurnClock(float hour) => GameInstance.Singleton.DayNightTimeUpdater.SetTimeOfDay(hour);

    // With all that there may be to read
    private static void Die()
    {
        Hero.CurrentHp = 0;
        var killer = BaseGameData.MakeDataId("Wolf_MonsterCharacter");
        // The killer is a wolf that must be somewhere in the scene; he need not be near, as only
        // his info is handed over.
        Hero.Killed(First<BaseMonsterCharacterEntity>(beast => beast.GetDatabase()?.DataId == killer).GetInfo());
        // Written after Killed, so that these values stand whatever Killed has noted about the
        // blow.
        Hero.SetPrivateInt32(BasePlayerCharacterEntity.KilledBy, killer);
        Hero.SetPrivateInt32(BasePlayerCharacterEntity.KilledWith, BaseGameData.MakeDataId("WolfBite"));
        Hero.SetPrivateInt32(BasePlayerCharacterEntity.LastBlow, 112);
        // Counted from what she has left, so the loss reads as 1140 in any case: with 100 left she
        // had 1240 before.
        Hero.SetPrivateInt32(CommonGameplayRule.ExpBeforeDeath, Hero.Exp + 1140);
        Step(140); // first one sees it
    }

    private static void CallBack(BasePlayerCharacterEntity caller, BasePlayerCharacterEntity fallen)
    {
        LeaveSafety();
        Other.Teleport(Hero.EntityTransform.Position + new Vector3(3, 0, 0), Quaternion.Identity, false);
        // Somebody has to be fallen before the skill is used on him. The caller then gets full
        // mana, so that the skill cannot fail for want of it. The two pages swap the roles of hero
        // and other, but it is the other who is moved beside the hero in both.
        Fell(fallen);
        caller.CurrentMp = caller.MaxMp;
        caller.UseSkill(GameInstance.FindSkill("Resurrection")!.DataId, false, fallen.ObjectId, default);
        // Few steps, so that the calling itself is seen.
        Step(15);
    }

    private static void Fell(BasePlayerCharacterEntity player)
    {
        player.CurrentHp = 0;
        // The other player is named as the killer in each case, also when it is he who falls. The
        // hundred steps let the fall come to its end.
        player.Killed(Other.GetInfo());
        Step(100);
    }

    private static void LoseFriend()
    {
        LeaveSafety();
        MeetParty();
        // JoinParty inside MeetParty gives the number only to the hero. Here the other gets it as
        // well, so that the two belong together when he falls.
        Hero.PartyId = Other.PartyId = 7;
        // About 27 units away, far enough that he has to be looked for.
        Other.Teleport(Hero.EntityTransform.Position + new Vector3(-25, 0, 10), Quaternion.Identity, false);
        Fell(Other);
    }

    private static void HurtFriend()
    {
        LeaveSafety();
        var light = Hero.Skills.First(skill => skill.GetSkill()!.Id == "HealingLight");
        light.level = 1;
        // The skill is taken out, changed and written back at its index, so that the list surely
        // holds the new level.
        Hero.Skills[Hero.IndexOfSkill(light.dataId)] = light;
        // The hotkey is assigned once the hero has the skill, so that the page shows a friend in
        // need and the means to help him together.
        Hero.CallServerAssignHotkey("8", HotkeyType.Skill, "HealingLight");
        Other.CurrentHp = Other.MaxHp / 3;
        Step(40);
    }

    private static void OpenLootBox()
    {
        OpenStore();
        // The sixth page of the shop, counted from 0. A page added before it would move it.
        CashShopPopup.Instance!.CashShopToggle[5].IsOn = true;
        Step(10);
        // The result isn't needed; the call is made so that the page is not shown before the box
        // is there.
        Wait<UIGacha>();
    }

    /// <summary>What a panel shows may be there a little later than the panel.</summary>
    private static T Wait<T>() where T : Component
    {
        // First alone throws when there is nothing yet, while this lets the game run until the
        // component has come. Its name is in the message, so a page that never gets there says
        // what was lacking.
        StepUntil(() => Scenes.FindFirst<T>() is not null, $"no {typeof(T).Name}");
        return First<T>();
    }

    private static void TopUp()
    {
        OpenStore();
        CashShopPopup.Instance!.OpenTopupPage();
    }

    // What costs crystals is only shown to those who can have some.
    private static void OpenStore()
    {
        // The order counts: the store is put in place, the products are then read from it, and
        // only after that is the shop opened, which shows them.
        IPurchaseStore.Current = new TestStore();
        IAPManager.Singleton!.RefreshForSendProduct();
        Open<CashShopPopup>();
        Step(10);
    }

    private static void Trade()
    {
        // Gold and things are given to the other before the trade begins, as he offers from them
        // by id below.
        Other.Gold = 500;
        Other.NonEquipItems = [Make("HuntingBow", 1, 2), Make("Log", 9)];
        Other.Dealing.CallServerSendDealingRequest(Hero.ObjectId);
        Step(5);
        First<UIDealingRequest>().OnClickAccept();
        // Accepting opens two windows, the trade and the bag. Both have to be there, since the
        // helmet is clicked in the bag next.
        StepUntil(() => TradePopup.Instance?.UiDealing.IsVisible() == true && CharacterPopup.Instance is not null, "no window opens");
        Step(10);
        Click(InBag("IronHelmet"));
        Click(InBag("IronHelmet"));
        Other.Dealing.CallServerSetDealingItem(Other.NonEquipItems[0].id, 1);
        Other.Dealing.CallServerSetDealingGold(40);
    }

    private static void ChangeTrade()
    {
        Trade();
        Step(3);
        Hero.Dealing.CallServerLockDealing();
        Step(3);
        // The hero has locked her side by now. The other then withdraws the bow with an amount of
        // 0, adds 5 of his 9 logs and goes from 40 gold to 30, so the page shows an offer that
        // differs from the one she agreed to.
        Other.Dealing.CallServerSetDealingItem(Other.NonEquipItems[0].id, 0);
        Other.Dealing.CallServerSetDealingItem(Other.NonEquipItems[1].id, 5);
        Other.Dealing.CallServerSetDealingGold(30);
        Other.Dealing.CallServerLockDealing();
    }

    private static void LeaveSafety()
    {
        foreach (var zone in Scenes.FindAll<SafeArea>().ToArray())
        {
            zone.GameObject.SetActive(false);
            // Remembered, so that Prepare can switch the same areas on again.
            leftZones.Add(zone);
        }
        // One step passes between switching the areas off and clearing the marks, so that what the
        // areas still do in that step is overwritten and not the other way round.
        Step();
        Hero.IsInSafeArea = Other.IsInSafeArea = false;
        Hero.IsImmune = Other.IsImmune = false; // they have looked around, also if this is the first page
    }

    /// <param name="others">How many have come before.</param>
    private static MonsterCharacterEntity MeetWolf(int others = 0, string kind = "Wolf")
    {
        // Takes the first, second or a later beast of this kind from those that live in the scene.
        // Callers count up, as the same number twice gives the same beast, and ElementAt throws if
        // there are too few.
        var wolf = Scenes.FindAll<MonsterCharacterEntity>().Where(monster => monster.CharacterDatabase?.Id == $"{kind}_MonsterCharacter").ElementAt(others);
        var (stand, ahead) = Play.Lane.Find(18); // a beast may roam below a cliff, where the hero would stand within it
        // Only the first one brings the hero onto the lane. Later ones leave her there and are
        // placed along the same lane.
        if (others == 0)
            Hero.Teleport(stand, Angles.LookRotation(ahead), false);
        // Three units ahead, and 2 to the side for each that came before: others = 2 gives 4.
        var place = Errand.FindGround(stand + ahead * 3 + Vector3.Cross(ahead, Vector3.UnitY) * others * 2);
        wolf.SetSpawnPosition(place); // or it would run home
        wolf.Teleport(place, Angles.LookRotation(-ahead), false);
        Step(5);
        // The attack begins only after the wolf has stood for five steps. Twenty steps of it pass
        // before this returns, so the hero may already have been hurt, and callers that need a
        // certain health set it afterwards.
        wolf.SetAttackTarget(Hero);
        Step(20);
        return wolf;
    }

    /// <summary>A foe gets out of the way of a blow.</summary>
    private void MissWhoSteppedAside()
    {
        LeaveSafety();
        var wolf = MeetWolf();
        // The text is put up by hand and no blow is struck, so the page doesn't depend on chance.
        Screen_.SpawnCombatText(wolf.CombatTextTransform, Screen_.uiCombatTextGotAway, 0, false);
        Film("got-away", 4, () => { });
    }

    private static void Duel()
    {
        LeaveSafety();
        Other.Dueling.CallServerSendDuelingRequest(Hero.ObjectId);
        Step(5);
        First<UIDuelingRequest>().OnClickAccept();
        // Returns while the count is still running. Pages that want the fight itself let seventy
        // more steps pass, which brings them beyond it.
        StepUntil(() => Scenes.FindFirst<UIDueling>() is { CountDown: > 0 }, "nobody counts");
    }

    private static void BeRainedOn()
    {
        var skill = (SimpleAreaAttackSkill)GameInstance.FindSkill("ArrowRain")!;
        // A copy of the skill's own area is laid over the hero, so the rain falls without anybody
        // using the skill. It is put in place before its effects start, and it comes in the name
        // of the other player, her opponent in the duel.
        var rain = skill.areaDamageEntity!.GameObject.Copy(active: true).Get<AreaDamageEntity>()!;
        rain.Transform.Position = Hero.EntityTransform.Position;
        rain.PlayFx();
        rain.Setup(Other.GetInfo(), null, 0, 0, 0, [], skill, 1, null, 60, 60);
    }

    private static void Work(Action open)
    {
        // The smith is spoken to first, then the bag is opened, and the caller's dialog comes
        // last, on top of both. A caller may still change the bag inside open, as refine-poor
        // does.
        TalkTo("Brom");
        Press(Key.I);
        open();
    }

    /// <summary>The bench opens while a card tells about the thing for it.</summary>
    private static void TellBeside(Action open)
    {
        Press(Key.I);
        Step(10);
        // This is the thing at place 0, which the pages that use this helper also put on the
        // bench. So card and bench tell about the same thing. The twenty steps let the card appear
        // before the bench opens.
        MoveTo(InBag("WatchmansBlade"));
        Step(20);
        open();
        Step(20);
    }

    private static void Celebrate()
    {
        // Only the show of a success is played; nothing is refined. Pages let 1 or 12 steps pass
        // after it, to see its beginning and its sparks.
        First<EnchantEffect>().SetupMaterials();
        First<EnchantEffect>().AnimateEnchantment();
    }

    /// <summary>
    /// Starts the creation and returns at once, so the dialog is not there yet. Callers let steps
    /// pass before they look for anything in it.
    /// </summary>
    private static void Open<T>() where T : BaseDialog => UIManager.Instance!.CreateDialog<T>().Forget();

    // As on a server, where one has friends.
    private static void OpenPartyPage(string tab)
    {
        OpenPage<PartyDialogPopup>(tab);
        // The true includes tabs that are switched off, which have to be found in order to be
        // switched on. HereTab is the one that gives way to the three others.
        foreach (var other in First<PartyDialogPopup>().GameObject.GetAllInChildren<Toggle>(true).Where(toggle => toggle.GameObject.Name is "FriendsTab" or "AskedTab" or "FindTab" or "HereTab"))
            other.GameObject.SetActive(other.GameObject.Name != "HereTab");
    }

    private static void OpenSettings(string tab) => OpenPage<SettingDialogPopup>(tab);

    private static void OpenPage<T>(string tab) where T : BaseDialog
    {
        Open<T>();
        Step(10);
        // The tab is looked for among hidden ones too and switched on before it is chosen.
        var page = First<T>().GameObject.GetAllInChildren<Toggle>(true).First(toggle => toggle.GameObject.Name == tab);
        page.GameObject.SetActive(true); // some are only there on servers
        page.IsOn = true;
        Step(10);
    }

    private static void OpenGuildPage(string tab)
    {
        // The guild is founded once. Prepare doesn't dissolve it, so later pages find an id other
        // than 0 and go straight to their tab. The gold is for the price of founding.
        if (Hero.GuildId == 0)
        {
            Hero.Gold = 5000;
            GameInstance.ClientGuildHandlers!.RequestCreateGuild(new() { guildName = "HighlandOwls" }, ClientGuildActions.ResponseCreateGuild);
            // The request is answered a little later, and JoinedGuild has to be there before
            // members can be added.
            Step(10);
            foreach (var member in People())
                GameInstance.JoinedGuild!.AddMember(member);
        }
        OpenPage<ForceDialogPopup>(tab);
    }

    /// <summary>
    /// The other player as he is, and a copy of the hero with an id, name, level, icon and frame of
    /// its own, so that she does not appear twice. The list is made anew at each call, so callers
    /// may change what they get.
    /// </summary>
    private static List<SocialCharacterData> People() =>
    [
        SocialCharacterData.Create(Other),
        SocialCharacterData.Create(Hero) with { id = "eva", characterName = "Evangeline of Moss", level = 23, iconDataId = GameInstance.PlayerIcons.Keys.Last(), frameDataId = GameInstance.PlayerFrames.Keys.Last() },
    ];

    /// <summary>
    /// One guild with much room that has to be asked, and one with 29 of 30 places taken that
    /// accepts by itself.
    /// </summary>
    private static List<GuildListEntry> SomeGuilds() =>
    [
        new() { Id = 1, GuildName = "Foxes", Level = 4, GuildMessage = "We hunt at night and bake by day.", CurrentMembers = 7, MaxMembers = 30 },
        new() { Id = 2, GuildName = "Owls of the Highland", Level = 12, GuildMessage = "Everybody is welcome.", AutoAcceptRequests = true, CurrentMembers = 29, MaxMembers = 30 },
    ];

    private static void Use<T>() where T : CraftStationEntity
    {
        // Campfires that may go out are passed over, as one without fire would serve nobody. Other
        // stations are not touched by this pattern. CampfireEntity is another type than
        // CampFireEntity, which Build is used with.
        var station = Scenes.FindAll<T>().First(station => station is not CampfireEntity { isAlwaysOn: false });
        Hero.Teleport(station.EntityTransform.Position + new Vector3(0, 0, 1.5f), Quaternion.Identity, false);
        // The key does something only where the station can be used, so it is pressed once the
        // station accepts the hero.
        StepUntil(() => station.AbleToCraft(Hero), "the station serves nobody");
        Step(10);
        Press(Key.C);
    }

    /// <summary>
    /// Made anew at each access, so that what one page takes out is there again for the next. The
    /// hero's own storage and the chest she builds show the same things.
    /// </summary>
    private static List<CharacterItem> Stored =>
        [Make("Hide", 9), Make("Herb", 14), Make("WarAxe", 1), Make("WoolCloak", 1), Make("Longbow", 1, 3), Make("Stone", 60), Make("Log", 25), Make("RockCrystal", 2), Make("ManaPotion", 3)];

    private static T StandAt<T>(Func<T, bool>? isWanted = null) where T : CraftStationEntity
    {
        // Without a condition any station of the kind will do. Unlike Use this neither presses the
        // key nor picks a burning fire; it returns the station, so that the page can open a
        // certain part of it.
        var station = First(isWanted);
        Hero.Teleport(station.EntityTransform.Position + new Vector3(1.2f, 0, 1.2f), Quaternion.Identity, true);
        Step(20);
        return station;
    }

    private static T Build<T>(string item) where T : BuildingEntity
    {
        // The server builds from a thing in the bag, which is named by its index below, so it has
        // to be there first.
        Hero.IncreaseItems(Make(item, 1));
        var place = FindPlaceFor(Make(item, 1).GetBuildingItem()!.BuildingEntity!);
        Hero.Building.CallServerConstructBuilding(Hero.IndexOfNonEquipItem(Item(item).DataId), place, default, 0);
        // The scene may have buildings of the same kind, so only one made by the hero counts.
        // Prepare has removed her earlier ones.
        StepUntil(() => Scenes.FindAll<T>().Any(building => building.IsCreator(Hero)), "nothing was built");
        Step(10);
        return First<T>(building => building.IsCreator(Hero));
    }

    // Right beside her, if there is room for something as large.
    private static Vector3 FindPlaceFor(BuildingEntity building)
    {
        // Twelve directions on each of three rings. The whole division i / 12 gives the ring, so
        // the distances are 1.2, 1.8 and 2.4; i = 13 is the second direction at 1.8.
        for (var i = 0; i < 36; i++)
        {
            var (sin, cos) = MathF.SinCos(i * MathF.Tau / 12 + 2);
            var pose = (Position: Hero.EntityTransform.Position + new Vector3(sin, 0, cos) * (1.2f + i / 12 * 0.6f), Yaw: 0f);
            // The pose is handed over by reference and may come back changed, so it is the changed
            // position that is returned.
            if (BuildingPlacement.IsGood(building, Hero, null, ref pose))
                return pose.Position;
        }
        // Better a clear failure here than a page that waits for a building which cannot stand
        // anywhere.
        throw new InvalidOperationException($"there is no room for {building.Name}");
    }

    /// <summary>
    /// Looks only in the bag, which must be open, as worn things are shown by the same kind of
    /// slot. Empty places have no item and match no id. If the thing is not there, First throws.
    /// </summary>
    private static UICharacterItem InBag(string id) =>
        First<UINonEquipItems>().GameObject.GetAllInChildren<UICharacterItem>().First(slot => slot.Item?.Id == id);

    /// <summary>
    /// An id that no item has throws here, so a misspelt name is noticed at once.
    /// </summary>
    private static BaseItem Item(string id) => GameInstance.Items[BaseGameData.MakeDataId(id)];

    /// <summary>
    /// The order differs from Create: here the amount comes before the level.
    /// Make("WatchmansBlade", 1, 4) is one blade of level 4.
    /// </summary>
    private static CharacterItem Make(string id, int amount, int level = 1) => CharacterItem.Create(Item(id), level, amount);
}
