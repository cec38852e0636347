using Engine.Widgets;

namespace Torvane;

/// <summary>The switches of the automatic modes. What they do is the business of the game's own controller.</summary>
public partial class PlayerCharacterController
{
    protected bool autoCombat;
    protected bool autoHarvest;

    public bool AutoCombat => autoCombat;

    public bool AutoHarvest => autoHarvest;

    protected override bool IsPlayingByItself => autoCombat || autoHarvest;

    public virtual void SetAutoCombat(bool isActive, Toggle? toggle = null)
    {
        autoCombat = isActive;
        UpdatePickUpRadius(toggle, isActive);
    }

    public virtual void SetAutoHarvest(bool isActive, Toggle? toggle = null)
    {
        autoHarvest = isActive;
        UpdatePickUpRadius(toggle, isActive);
    }

    // The last switch decides.
    private void UpdatePickUpRadius(Toggle? toggle, bool isActive)
    {
        ItemDropEntityDetector.detectingRadius = isActive ? autoPickUpRadius : CurrentGameInstance.pickUpItemDistance;
        if (toggle.Exists() && toggle.IsOn != isActive)
            toggle.IsOn = isActive;
    }
}
