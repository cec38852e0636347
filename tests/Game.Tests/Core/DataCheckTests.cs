/*
 * Checks that ContentCheck complains about game data that is incomplete, contradictory or unfair
 * to the player. Each case is a small document in the game's own data format, which Check writes
 * to the data folder, opens and runs through the check. The complaints come back as log lines, and
 * the tests look for parts of their wording.
 */
namespace Core;

public class DataCheckTests : EngineTest
{
    /// <summary>
    /// The complaints must be listed in the order in which they are logged, because each is
    /// compared with the line at its own position.
    /// </summary>
    [Theory]
    [InlineData("definition WeaponItem Stick\ndefaultTitle: Stick", "no icon", "no damage", "no type", "no model")]
    [InlineData("definition Skill Shout\nicon: none", "no icon", "no effect")]
    [InlineData("definition SimpleAreaAttackSkill Quake", "no icon", "no area")]
    [InlineData("definition MonsterCharacter Ghost", "must be that of its template", "no health", "no damage", "leaves nothing")]
    [InlineData("definition PlayerCharacter Idler\nid: Other", "must be the id", "no skills", "no health", "no weapon")]
    [InlineData("definition MapInfo Nowhere\nMonsterKeys: [Ghost]", "no scene", "'Ghost' needs")]
    public void WhatCannotDoItsWorkIsRefused(string document, params string[] complaints)
    {
        // Only complaints about the written document count, since the check may log other lines
        // too.
        var told = Check(document).Where(line => line.StartsWith("Data.txt")).ToList();
        // Zip stops at the shorter list, so without this comparison a missing or additional
        // complaint would go unnoticed.
        Assert.Equal(complaints.Length, told.Count);
        Assert.All(complaints.Zip(told), pair => Assert.Contains(pair.First, pair.Second));
    }

    /// <summary>
    /// Each document holds just enough for one contradiction. The jug costs 3 but holds five units
    /// of water that sell at 1 each; one entry in expTree lets a player reach level 2, while the
    /// advice ends at level 1; and Roots pays with the 4 wood that Fire asks for. Other complaints
    /// about these documents are allowed, but the expected words must appear in exactly one line.
    /// </summary>
    [Theory]
    [InlineData("definition ShieldItem Board\ntier: 1\nsellPrice: 2\ndefinition ShieldItem Wall\nsellPrice: 9", "'Wall' is far dearer")]
    [InlineData("definition ItemRefine Common\ndefinition WeaponItem Blade\nitemRefine: @Common\nreforgedItem: @Blade", "nobody can choose 'Blade'")]
    [InlineData("definition LiquidContainerItem Jug\nContainUnit: 5\ndefinition WaterWithContainerItem Water\nContainerItemId: Jug\nsellPrice: 1\ndefinition NpcDialog Shop\nsellItems: [{ item: @Jug, sellPrice: 3 }]", "'Jug' is sold for 3, and bought back for more")]
    [InlineData("definition NpcDialog Ride\ntitle: Ride\nconfirmRequirement: { gold: 5 }\ndefinition NpcDialog Hello\nmenus: [{ dialog: @Ride }, { title: Bye, isCloseMenu: yes }]", "presses 1 by habit would pay")]
    [InlineData("definition LeatherItem Hide\ndefinition MonsterCharacter Boar\ntier: 2\nskinningRewards: [@Hide]", "no knife skins 'Boar'")]
    [InlineData("definition MonsterCharacter Boar\narmors: [{ amount: 1 }]", "protect it from nothing")]
    [InlineData("definition Skill Pick\nlockUpgrade: yes\nmaxLevel: 5", "'Pick' rises by cooking only")]
    [InlineData("definition Skill Shout\nbuff: { increaseDamagesRate: [{ amount: 1 }] }\ntemplate Tip\n+ UIBuff",
        "tips don't show 'increaseDamagesRate' of 'Shout'")]
    [InlineData(
        "definition AutoUpSkillsDatabase Advice\nautoUpSkillDictRawData: [{ ClassId: Monk, Level: 1 }]\ntemplate Game\n+ GameInstance\n  expTree: [100]",
        "nobody advises a Monk of level 2")]
    [InlineData("definition Item Bell\nlabel: items\ndefaultTitle: Bell\nlanguageSpecificTitles: [{ key: THAI, value: a }, { key: FIL, value: b }]",
        "no title in VIET")]
    [InlineData("definition Currency Shell", "nobody takes the currency 'Shell'")]
    [InlineData(
        "definition QuestDataBase QuestDatabase\notherQuests: [@Fire, @Roots]\ndefinition Item Wood\n"
        + "definition Quest Roots\nselectableRewardItems: [{ item: @Wood, amount: 4 }]\n"
        + "definition Quest Fire\nrandomTasks: [{ tasks: [{ taskType: CollectItem, itemAmount: { item: @Wood, amount: 4 } }] }]",
        "'Fire' is done by what 'Roots' pays with")]
    [InlineData("definition GuildSkill WayHome\ndecreaseExpLostPercentage: 10", "saves more than is lost")]
    [InlineData(
        "definition SocialSystemSetting Rules\nguildExpTree: [9]\nguildBenefitDatas: [{ MaxRequestItem: 1 }, { MaxRequestItem: 2 }]", "no guild reaches")]
    public void WhatPromisesMoreThanItDoesIsRefused(string document, string complaint) =>
        Assert.Single(Check(document), line => line.Contains(complaint));

    /// <summary>
    /// Ann rests from 8 to 12 at her default place. Ben is in her way from 8 to 9 if he stays until
    /// 9, but not if he leaves at 8, as the end of a task no longer belongs to it. Standing 1 apart
    /// is enough, 0.3 is not. With two dollar signs the single braces of the document are plain
    /// text, and only double ones insert a value.
    /// </summary>
    [Theory]
    [InlineData("6, to: 9", "0.3 0 0", 1)]
    [InlineData("6, to: 8", "0.3 0 0", 0)] // one after the other
    [InlineData("6, to: 9", "1 0 0", 0)]
    public void NobodyStandsInSomebodyElse(string hours, string place, int complaints) =>
        Assert.Equal(complaints, Check($$"""
            definition Deed Rest
            template Yard
            > Ann
              + DailyLife
                tasks: [{ does: @Rest, from: 8, to: 12 }]
            > Ben
              at: {{place}}
              + DailyLife
                tasks: [{ does: @Rest, from: {{hours}} }]
            """).Count(line => line.Contains("'Ann' would stand in 'Ben'")));

    /// <summary>
    /// Returns everything logged while the check runs. The file must be written before Assets.Open
    /// reads the folder, and the listener is added only afterwards, so messages from opening are
    /// not among the lines.
    /// </summary>
    private static List<string> Check(string document)
    {
        Directory.CreateDirectory(Engine.Storage.AppFolders.Data);
        File.WriteAllText(Path.Combine(Engine.Storage.AppFolders.Data, "Data.txt"), document);
        Assets.Open(Engine.Storage.AppFolders.Data);
        var lines = new List<string>();
        void Listen(LogLine line) => lines.Add(line.Text);
        Log.Written += Listen;
        // The check's own report is thrown away; the complaints are taken from the log.
        ContentCheck.Run(TextWriter.Null);
        // The event is static and would otherwise keep calling this listener during later tests.
        // Removing works because two delegates made from the same local function and variables are
        // equal.
        Log.Written -= Listen;
        return lines;
    }
}
