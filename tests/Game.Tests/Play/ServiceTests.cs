/*
 * Sends service requests for a fresh character in a local game and compares the answers, the gold
 * and the items with fixed expectations. Expect is the common path for inventory requests: it
 * sends one, steps the game until the callback has stored an answer, then compares code and
 * message. Repairing, refining and dismantling are opened beforehand through Hero.NpcAction, since
 * a repair asked for without that is refused. The ferry test goes through the npc's dialog menus
 * instead, and the shelf test judges the shops from their dialog assets alone.
 */
using Engine.Net;

namespace Play;

/// <summary>Smiths and merchants of the real game, asked as a client asks them.</summary>
public class ServiceTests : PlayTest
{
    [Fact]
    public void ASmithWorksForHonestClientsOnly()
    {
        PlayAlone(NewCharacter("Guardian", "Ada"));
        var inventory = GameInstance.ClientInventoryHandlers!;
        Hero.Gold = 0;
        // Nearly broken, so that a repair has something to do and the final check can tell that no
        // refused request mended it.
        Hero.EquipWeapons.rightHand.durability = 1;
        // Nobody works for somebody who only says that he stands there.
        Expect<ResponseRepairItemMessage>(ResponseCode.Error, UITextKeys.NONE,
            answer => inventory.RequestRepairItem(new() { inventoryType = InventoryType.EquipWeaponRight }, answer));
        Hero.NpcAction.CallOwnerShowNpcRepairItem();
        // Counts pieces, not gold: the sum of all amounts carried, to be compared once the refused
        // requests are through.
        var worth = Hero.NonEquipItems.Sum(item => item.amount);
        Expect<ResponseRepairItemMessage>(ResponseCode.Error, UITextKeys.UI_ERROR_NOT_ENOUGH_CURRENCY_AMOUNTS,
            answer => inventory.RequestRepairItem(new() { inventoryType = InventoryType.EquipWeaponRight }, answer));
        Expect<ResponseRepairItemMessage>(ResponseCode.Error, UITextKeys.UI_ERROR_INVALID_ITEM_DATA,
            answer => inventory.RequestRepairItem(new() { inventoryType = InventoryType.Unknow }, answer));
        Hero.NpcAction.CallOwnerShowNpcRefineItem();
        Expect<ResponseRefineItemMessage>(ResponseCode.Error, UITextKeys.UI_ERROR_ITEM_NOT_FOUND,
            answer => inventory.RequestRefineItem(new() { index = int.MaxValue, enhancerDataIds = [0, 0] }, answer));
        Hero.NpcAction.CallOwnerShowNpcDismantleItem();
        // A negative amount must neither pass as "less than he has" nor add items; the count below
        // would show it.
        Expect<ResponseDismantleItemMessage>(ResponseCode.Error, UITextKeys.UI_ERROR_NOT_ENOUGH_ITEMS,
            answer => inventory.RequestDismantleItem(new() { index = 0, amount = int.MinValue }, answer));
        // Nobody is there to buy anything.
        Expect<ResponseSellItemsMessage>(ResponseCode.Error, UITextKeys.NONE,
            answer => inventory.RequestSellItems(new() { selectedIndexes = [0] }, answer));
        // After all refusals the gold is still 0, the pieces are as many as before and the
        // durability is still 1.
        Assert.Equal((0, worth, 1), (Hero.Gold, Hero.NonEquipItems.Sum(item => item.amount), Hero.EquipWeapons.rightHand.durability));

        Hero.Gold = 500;
        Hero.NpcAction.CallOwnerShowNpcRepairItem();
        Expect<ResponseRepairEquipItemsMessage>(ResponseCode.Success, UITextKeys.UI_REPAIR_SUCCESS, answer => inventory.RequestRepairEquipItems(answer));
        // The repair must cost something but not everything; the exact price is left open.
        Assert.InRange(Hero.Gold, 1, 499);
        Assert.Equal(Hero.EquipWeapons.rightHand.GetMaxDurability(), Hero.EquipWeapons.rightHand.durability);
    }

    [Fact]
    public void TheVillageSellsSomethingToSaveForAtEachLevelForEachPlaceOfTheBody()
    {
        PlayAlone(NewCharacter("Guardian", "Ada"));
        // Maps each place of the body to the levels its wares require. OfType drops whatever is
        // sold that isn't equipment.
        var wares = ((string[])["Talk/Brom/Wares", "Talk/Mira/Clothes"]).SelectMany(shop => Assets.Load<NpcDialog>(shop)!.sellItems)
            .Select(offer => offer.item).OfType<BaseEquipmentItem>().ToLookup(PlaceOf, item => item.Requirement.level);
        Assert.All((string[])["Head", "Body", "Hands", "Legs", "Feet", "Back", "Shield", "Sword", "Bow"], place =>
        {
            if (place != "Back") // Rhea gives the first one
                Assert.Contains(wares[place], level => level <= 5);
            // A lookup gives an empty sequence for an unknown key, so a place that nobody sells
            // for fails here instead of throwing.
            Assert.Contains(wares[place], level => level is >= 7 and <= 11);
        });

        // Whoever grows finds something new each time, whatever he fights with, and beyond the mountains, too.
        foreach (var (shops, first) in ((string[], int)[])[(["Talk/Brom/Wares", "Talk/Mira/Clothes"], 3), (["Talk/Berit/Wares"], 6)])
        {
            var shelf = shops.SelectMany(shop => Assets.Load<NpcDialog>(shop)!.sellItems).Select(offer => offer.item).OfType<BaseEquipmentItem>().ToList();
            foreach (var weapons in (string[][])[["Sword", "SpearType", "Shield"], ["Bow"]])
            {
                // Armour counts for both ways of fighting, but a weapon or shield only for the way
                // that lists it. A level filled by a bow alone is therefore still a gap for the
                // swordsman.
                var levels = shelf.Where(item => item is ArmorItem || weapons.Contains(PlaceOf(item))).Select(item => item.Requirement.level);
                // The range ends at level 11 in both cases: first = 3 gives nine levels, 3 to 11,
                // and first = 6 gives six, 6 to 11. What Except leaves over are levels without
                // anything new.
                Assert.Empty(Enumerable.Range(first, 12 - first).Except(levels));
            }
        }

        // Whatever is neither weapon nor armour counts as a shield, so a new kind of equipment on
        // the shelves would be taken for one, too.
        static string PlaceOf(BaseEquipmentItem item) => item switch
        {
            WeaponItem weapon => weapon.WeaponType!.Id,
            ArmorItem armour => armour.ArmorType!.Id,
            _ => "Shield",
        };
    }

    [Fact]
    public void ASwordGetsAGemIsRefinedAndEndsAsIron()
    {
        PlayAlone(NewCharacter("Guardian", "Ada"));
        var inventory = GameInstance.ClientInventoryHandlers!;
        Hero.Gold = 500;
        // The sword has to come first: the requests below name no index, and the checks and the
        // dismantling look at index 0.
        Hero.NonEquipItems = [Make("IronSword", 1), Make("BearClaw", 1), Make("IronBar", 1)];
        var claw = BaseGameData.MakeDataId("BearClaw");
        Expect<ResponseEnhanceSocketItemMessage>(ResponseCode.Success, UITextKeys.NONE,
            answer => inventory.RequestEnhanceSocketItem(new() { enhancerId = claw, socketIndex = -1 }, answer));
        Hero.NpcAction.CallOwnerShowNpcRefineItem();
        Expect<ResponseRefineItemMessage>(ResponseCode.Success, UITextKeys.UI_REFINE_SUCCESS,
            answer => inventory.RequestRefineItem(new() { enhancerDataIds = [] }, answer));
        // The sword has risen from 1 to 2 and holds the claw, the only bar is used up, and 10 of
        // the 500 gold are spent.
        Assert.Equal((2, claw, 490, 0), (Hero.NonEquipItems[0].level, Hero.NonEquipItems[0].Sockets[0], Hero.Gold, Hero.CountNonEquipItems("IronBar")));
        Hero.NpcAction.CallOwnerShowNpcDismantleItem();
        Expect<ResponseDismantleItemsMessage>(ResponseCode.Success, UITextKeys.NONE,
            answer => inventory.RequestDismantleItems(new() { selectedIndexes = [0] }, answer));
        // Dismantling gives back the claw from the socket and two bars, though refining had used
        // up only one.
        Assert.Equal((0, 1, 2), (Hero.CountNonEquipItems("IronSword"), Hero.CountNonEquipItems("BearClaw"), Hero.CountNonEquipItems("IronBar")));

        static CharacterItem Make(string id, int amount) => CharacterItem.Create(GameInstance.Items[BaseGameData.MakeDataId(id)], 1, amount);
    }

    [Fact]
    public void FerrymenTakeWhoPaysThereAndBack()
    {
        PlayAlone(NewCharacter("Guardian", "Ada"));
        // Enough for one crossing only: 10 are taken, and the 2 left over are too few for the way
        // back.
        Hero.Gold = 12;
        Ride("Joss");
        StepUntil(() => IsOn("Map01_New_Dawn_MapInfo"), "he doesn't arrive", 60);
        Assert.Equal(2, Hero.Gold);
        Ride("Tam");
        // A refusal brings no event to wait for, so the game gets some time in which he could
        // wrongly leave.
        Step(20);
        Assert.Equal((true, 2), (IsOn("Map01_New_Dawn_MapInfo"), Hero.Gold));
        Hero.Gold = 5;
        Ride("Tam");
        StepUntil(() => IsOn("Map00_Zerezo_Country_Side_MapInfo"), "he doesn't come back", 60);
        // Nobody is there twice.
        Assert.Single(Scenes.FindAll<NpcEntity>(), npc => npc.Graph!.Name == "Joss");

        // The map alone isn't enough, because the next ride needs the character to exist on it as
        // well.
        static bool IsOn(string map) => BaseGameNetworkManager.CurrentMapInfo?.Id == map && GameInstance.PlayingCharacterEntity.Exists();

        // Stands him in front of the ferryman, opens the dialog, chooses the entry that leads to a
        // warp and confirms it. It doesn't wait for the arrival, so that a refused ride can be
        // tried in the same way.
        static void Ride(string ferryman)
        {
            var npc = Scenes.FindAll<NpcEntity>().Single(npc => npc.Graph!.Name == ferryman);
            Hero.Teleport(npc.EntityTransform.Position + npc.EntityTransform.Forward * 1.2f, Quaternion.Identity, false);
            Step(5);
            npc.OnActivate();
            Step(3);
            var ride = Array.FindIndex(((NpcDialog)npc.StartDialog!).menus, menu => menu.dialog is NpcDialog { type: NpcDialogType.Warp });
            Hero.NpcAction.CallServerSelectNpcDialogMenu((byte)ride);
            Step(3);
            Hero.NpcAction.CallServerSelectNpcDialogMenu(NpcDialog.CONFIRM_MENU_INDEX);
            Step(3);
        }
    }

    /// <summary>
    /// The answer stays null until the callback runs, which may take several steps. Code and
    /// message are compared together, so a refusal for the wrong reason fails, too.
    /// </summary>
    private static void Expect<T>(ResponseCode code, UITextKeys message, Action<ResponseCallback<T>> send)
        where T : ResponseMessage
    {
        (ResponseCode, UITextKeys)? answer = null;
        send((_, responseCode, response) => answer = (responseCode, response.message));
        StepUntil(() => answer is not null, "no answer");
        Assert.Equal((code, message), answer);
    }
}
