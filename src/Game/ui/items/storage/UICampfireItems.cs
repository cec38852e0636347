using System.Globalization;
using Engine.Widgets;

namespace Torvane;

/// <summary>What lies in a fire, and how long it has burned.</summary>
public partial class UICampfireItems : UIStorageItems
{
    public TextWrapper? uiTextTurnOnElapsed;
    public GameObject[] turnOnObjects = [];
    public GameObject[] turnOffObjects = [];

    [Authored] private Button? light;

    /// <summary>What to put in next.</summary>
    [Authored] private LocalizedTextUI? hint;

    /// <summary>The fire that the player looks into.</summary>
    public static CampFireEntity? Open { get; private set; }

    private CampFireEntity? campFireEntity;
    private int writtenSeconds = -1;

    /// <summary>For a button.</summary>
    public void OnClickTurnOn() => Ask(static (building, objectId) => building.CallServerTurnOnCampFire(objectId));

    /// <summary>For a button.</summary>
    public void OnClickTurnOff() => Ask(static (building, objectId) => building.CallServerTurnOffCampFire(objectId));

    public override void UpdateData(IList<CharacterItem> storageItems)
    {
        base.UpdateData(storageItems);
        var canBurn = TargetEntity is CampFireEntity fire && fire.CanBurn(storageItems);
        light?.AllowIf(canBurn, "TEXT_FIRE_HINT", Reason.Hint);
        hint?.key = canBurn ? "TEXT_FIRE_TAKES_MORE" : "TEXT_FIRE_HINT";
        hint?.SetLocalizedText();
    }

    protected override void OnEnabled()
    {
        base.OnEnabled();
        if (TargetEntity.Exists())
            campFireEntity = TargetEntity as CampFireEntity;
        Open = campFireEntity;
    }

    protected override void OnDisabled()
    {
        base.OnDisabled();
        Open = null;
    }

    protected override void OnFrame()
    {
        base.OnFrame();
        if (!campFireEntity.Exists())
            return;
        WriteElapsed((int)campFireEntity.TurnOnElapsed);
        turnOnObjects.SetActive(campFireEntity.IsTurnOn, otherwise: turnOffObjects);
    }

    private void WriteElapsed(int seconds)
    {
        if (uiTextTurnOnElapsed is null || seconds == writtenSeconds)
            return;
        writtenSeconds = seconds;
        uiTextTurnOnElapsed.text = TimeSpan.FromSeconds(seconds).ToString(@"hh\:mm\:ss", CultureInfo.InvariantCulture);
    }

    private void Ask(Action<PlayerCharacterBuildingComponent, uint> request)
    {
        if (TargetEntity.Exists() && GameInstance.PlayingCharacterEntity is { } player && player.Exists())
            request(player.Building, TargetEntity.ObjectId);
    }
}
