using Engine.Widgets;

namespace Torvane;

/// <summary>A row of the players who stand near.</summary>
public partial class UINearbyPlayerMenu : PlayerMenuEntry
{
    /// <summary>In place of the level of who lies there.</summary>
    public GameObject? fallen;

    public GameObject? level;

    /// <summary>Of who is hurt; nobody wants to count what others don't lack.</summary>
    [Authored] private GameObject life = null!;

    [Authored] private Image lifeBar = null!;

    protected override bool CanInviteToParty(BasePlayerCharacterEntity other) => other.PartyId < 1;

    protected override void UpdateUI()
    {
        base.UpdateUI();
        var hasFallen = Data.Exists() && Data.IsDead();
        fallen?.SetActive(hasFallen);
        level?.SetActive(!hasFallen);
        var isHurt = Data.Exists() && !hasFallen && Data.CurrentHp < Data.MaxHp;
        life.SetActive(isHurt);
        if (isHurt)
            lifeBar.Fill = (float)Data!.CurrentHp / Data.MaxHp;
    }
}
