/*
 * Uses hotkeys, keys and clicks for Ann and checks what comes of them: skills used, books read,
 * items consumed, worn or picked up, and messages where something is refused. A test registers the
 * skill or item with the game, gives it to her or drops it nearby, and then names it to UseHotkey,
 * by its name or, for one certain piece, by its id. Most results need some Steps to arrive.
 * Requests to equip are caught by the nested Inventory, which only writes them down.
 */
using Engine.Devices;
using Engine.Net;

namespace Control;

public sealed class HotkeyTests : ControlTest
{
    /// <summary>
    /// The skill is registered with the game but she hasn't learnt it, so nothing is used, yet the
    /// events before and after still come. Once it is in her list and a foe stands 1.2 away, the
    /// same hotkey uses it once.
    /// </summary>
    [Fact]
    public void A_skill_must_be_known()
    {
        var skill = new Skill { Name = "Slash", defaultTitle = "Slash", skillType = SkillType.Active, skillAttackType = Skill.SkillAttackType.BasedOnWeapon };
        GameInstance.AddSkills([skill]);
        var told = new List<string>();
        Controller.onBeforeUseSkillHotkey += (id, _) => told.Add("before " + id);
        Controller.onAfterUseSkillHotkey += (id, _) => told.Add("after " + id);
        Controller.UseHotkey(HotkeyType.Skill, "Slash", default);
        Step(2);
        Assert.False(Ann.UseSkillComponent.IsUsingSkill);
        Assert.Equal(["before Slash", "after Slash"], told);

        Ann.Skills.Add(CharacterSkill.Create(skill, 1));
        Step(2);
        Hostile(SpawnMonster(new Vector3(0, 0, 1.2f), 5000));
        var used = 0;
        Ann.onUseSkillRoutine += (_, _, _, _, _, _, _, _, _) => used++;
        Controller.UseHotkey(HotkeyType.Skill, "Slash", default);
        Step(20);
        Assert.Equal(1, used);
    }

    [Fact]
    public void A_book_is_read()
    {
        var skill = new Skill { Name = "Juggling", defaultTitle = "Juggling" };
        var book = Add(new SkillLearnItem { Name = "Book", usingSkill = skill });
        GameInstance.AddSkills([skill]);
        Ann.NonEquipItems.Add(CharacterItem.Create(book));
        Controller.UseHotkey(HotkeyType.Item, "Book", default);
        Step(3);
        // Both halves matter: the skill is there exactly once, and the book is used up.
        Assert.Equal((1, 0), (Ann.Skills.Count(known => known.dataId == skill.DataId), Ann.CountNonEquipItems(book.DataId)));
    }

    [Fact]
    public void Items_are_used_worn_or_taken_off()
    {
        var potion = Add(new PotionItem { Name = "Potion", maxStack = 9 });
        var sword = Add(new WeaponItem { Name = "Sword", weaponType = Game.DefaultWeaponItem!.WeaponType });
        var inventory = new Inventory();
        // From here on equipping only leaves a note in Asked. Her bag and hand don't change, so
        // the test moves the sword itself between the two uses.
        GameInstance.ClientInventoryHandlers = inventory;
        var told = new List<string>();
        ClientGenericActions.onClientReceiveFormattedGameMessage += Hear;
        // The sword goes in first and so has index 0, which the note "on 0" repeats.
        Ann.NonEquipItems.Add(CharacterItem.Create(sword));
        Ann.NonEquipItems.Add(CharacterItem.Create(potion, 1, 3));
        Controller.UseHotkey(HotkeyType.Item, "Potion", default);
        Step(3);
        Assert.Equal(2, Ann.CountNonEquipItems(potion.DataId));

        var piece = Ann.NonEquipItems[0];
        // The id names this very piece, so the same hotkey works wherever it is: in the bag it
        // asks to wear it, in the hand to take it off.
        Controller.UseHotkey(HotkeyType.Item, piece.id, default);
        Ann.NonEquipItems.RemoveAt(0);
        Ann.SetHandItem(false, piece);
        Controller.UseHotkey(HotkeyType.Item, piece.id, default);
        Assert.Equal(["on 0", "off set 0 to -1"], inventory.Asked);
        Assert.Empty(told);
        Ann.SetHandItem(false, CharacterItem.Empty); // sold
        // The piece is now neither in bag nor hand, so its id finds nothing and she is told so
        // once.
        Controller.UseHotkey(HotkeyType.Item, piece.id, default);
        Assert.Single(told);
        ClientGenericActions.onClientReceiveFormattedGameMessage -= Hear;

        void Hear(UIFormatKeys key, string[] args) => told.Add(args[0]);
    }

    /// <summary>
    /// These items are of the plain Item class, and only itemType says what they do. The remedy
    /// must be drunk like a potion, from 3 to 2, and the book must teach its skill.
    /// </summary>
    [Fact]
    public void Old_items_are_used_as_what_they_say()
    {
        var slash = new Skill { Name = "Slash", defaultTitle = "Slash", skillType = SkillType.Active, maxLevel = 5 };
        GameInstance.AddSkills([slash]);
        GameInstance.AddCharacters([new PlayerCharacter { Name = "Reader", stats = Class.stats, skillLevels = [new SkillLevel { skill = slash }] }]);
        // She becomes a Reader, the kind registered above whose skillLevels name slash. The id is
        // made from the same name, so it finds that entry.
        Ann.DataId = BaseGameData.MakeDataId("Reader");
        Ann.NonEquipItems.Add(CharacterItem.Create(Add(new Item { Name = "Remedy", itemType = LegacyItemType.Potion, maxStack = 9 }), 1, 3));
        Ann.NonEquipItems.Add(CharacterItem.Create(
            Add(new Item { Name = "Book", itemType = LegacyItemType.SkillLearn, skillLevel = new SkillLevel { skill = slash, level = 1 } })));
        Controller.UseHotkey(HotkeyType.Item, "Remedy", default);
        Step(20);
        // Index 0 is still the remedy, since it was added first and some of it is left.
        Assert.Equal(2, Ann.NonEquipItems[0].amount);
        Controller.UseHotkey(HotkeyType.Item, "Book", default);
        Step(3);
        Assert.Equal(slash.DataId, Ann.Skills.Single().dataId);
    }

    [Fact]
    public void A_skill_says_why_it_rests_in_a_village()
    {
        var village = new GameObject("Village") { Layer = 2 }.Add<Engine.Space.BoxCollider>();
        (village.Size, village.IsTrigger) = (new Vector3(9, 6, 9), true);
        village.Add<SafeArea>();
        var slash = new Skill { Name = "Slash", defaultTitle = "Slash", skillType = SkillType.Active, skillAttackType = Skill.SkillAttackType.BasedOnWeapon };
        GameInstance.AddSkills([slash]);
        Ann.Skills.Add(CharacterSkill.Create(slash, 1));
        // With a foe right before her, the only reason left for refusing is the safe area.
        SpawnMonster(new Vector3(0, 0, 1));
        Step(3);
        var told = new List<UITextKeys>();
        ClientGenericActions.onClientReceiveGameMessage += told.Add;
        Controller.UseHotkey(HotkeyType.Skill, "Slash", default);
        Step(20);
        ClientGenericActions.onClientReceiveGameMessage -= told.Add;
        // Comparing the whole list also rules out the same message coming again during the 20
        // steps.
        Assert.Equal([UITextKeys.UI_ERROR_CHARACTER_IS_IN_SAFE_AREA], told);
    }

    /// <summary>
    /// The heaps lie 0.8 and 2.4 away, the farther one dropped first, so taking 1 shows that
    /// distance decides and not age. The second press adds the heap of 2, which makes 3, and then
    /// the buttons go.
    /// </summary>
    [Fact]
    public void One_key_picks_up_the_nearest()
    {
        var apple = Add(new GeneralItem { Name = "Apple", maxStack = 9 });
        Drop(apple, 2, new Vector3(2.4f, 0, 0)); // not of one heap
        Drop(apple, 1, new Vector3(-0.8f, 0, 0));
        Step(3);
        Assert.True(Controller.ShouldShowPickUpButtons());
        Press(Key.G);
        Assert.Equal(1, Ann.CountNonEquipItems(apple.DataId));
        Step(10);
        Press(Key.G);
        Assert.Equal(3, Ann.CountNonEquipItems(apple.DataId));
        Step(3);
        Assert.False(Controller.ShouldShowPickUpButtons());
    }

    /// <summary>
    /// The apple is about 6.3 away, so she has to walk there after the click. When she has it she
    /// must no longer have a target.
    /// </summary>
    [Fact]
    public void A_click_on_a_thing_fetches_it()
    {
        var apple = Add(new GeneralItem { Name = "Apple", maxStack = 9 });
        Drop(apple, 1, new Vector3(2, 0, 6));
        Step(2);
        ClickAt(new Vector3(2, 0.2f, 6));
        Step(60);
        Assert.Equal(1, Ann.CountNonEquipItems(apple.DataId));
        Assert.Null(Controller.TargetEntity);
    }

    /// <summary>
    /// Naming the interface again lets these two explicit methods replace the inherited ones for
    /// calls through the interface, while the other requests go to the base class as before. They
    /// return true but never call the callback, so a caller that waits for an answer gets none.
    /// </summary>
    private sealed class Inventory : DefaultClientInventoryHandlers, IClientInventoryHandlers
    {
        public List<string> Asked { get; } = [];

        bool IClientInventoryHandlers.RequestEquipWeapon(RequestEquipWeaponMessage data, ResponseCallback<ResponseEquipWeaponMessage>? callback)
        {
            Asked.Add($"on {data.nonEquipIndex}");
            return true;
        }

        bool IClientInventoryHandlers.RequestUnEquipWeapon(RequestUnEquipWeaponMessage data, ResponseCallback<ResponseUnEquipWeaponMessage>? callback)
        {
            Asked.Add($"off set {data.equipWeaponSet} to {data.nonEquipIndex}");
            return true;
        }
    }
}
