using Engine.Widgets;
using Torvane;

namespace Brevant;

/// <summary>How the player's own character is doing.</summary>
public sealed class Vitals : Component
{
    [Authored] private Label title = null!;
    [Authored] private Label level = null!;
    [Authored] private ValueBar hp = null!;
    [Authored] private ValueBar mp = null!;
    [Authored] private ValueBar stamina = null!;
    [Authored] private ValueBar food = null!;
    [Authored] private ValueBar water = null!;
    [Authored] private ValueBar exp = null!;

    /// <summary>Shown while there are points to spend, and something that they buy.</summary>
    [Authored] private GameObject points = null!;

    // Each kind is spent on a page of its own.
    [Authored] private GameObject statPointKey = null!;
    [Authored] private GameObject skillPointKey = null!;

    private readonly SkillsInReach skills = new();
    private int shownLevel;

    /// <summary>Lessons point at them.</summary>
    public GameObject FoodBar => food.GameObject;

    public GameObject WaterBar => water.GameObject;

    // Its keys are for who knows what he wants.
    protected override void OnCreated() => points.Get<Button>()?.onClick.Add(static () => AutoUpSkillsManager.Instance.Advise().Forget());

    protected override void OnFrame()
    {
        if (GameInstance.PlayingCharacterEntity is not { } player || !player.Exists())
            return;
        title.Text = player.CharacterName;
        if (player.Level != shownLevel)
        {
            shownLevel = player.Level;
            level.Text = $"{shownLevel}";
        }
        hp.Show(player.CurrentHp, player.MaxHp);
        mp.Show(player.CurrentMp, player.MaxMp);
        stamina.Show(player.CurrentStamina, player.MaxStamina);
        food.Show(player.CurrentFood, player.MaxFood);
        water.Show(player.CurrentWater, player.MaxWater);
        exp.Show(player.Exp, player.GetNextLevelExp());
        // Who has the page open sees them there.
        var page = CharacterPopup.Instance?.OpenedPage;
        var hasStats = player.StatPoint >= 1 && page != CharacterPopup.ECharacterPopupPage.Attribute;
        var hasSkills = page != CharacterPopup.ECharacterPopupPage.Skill && skills.IsAny(player);
        points.SetActive((hasStats || hasSkills) && !WhilePointsAreLeft.IsSeen && !BasePanelAuto.IsAnyOpen);
        statPointKey.SetActive(hasStats);
        skillPointKey.SetActive(hasSkills);
    }
}
