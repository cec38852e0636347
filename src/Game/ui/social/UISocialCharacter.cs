using Engine.Pictures;
using Engine.Widgets;

namespace Torvane;

/// <summary>A friend, or a member of a party or guild.</summary>
public partial class UISocialCharacter : UISelectionEntry<SocialCharacterData>
{
    // No word tells of longer times, and of some the server says nothing: they play elsewhere, or not at all.
    private const int SecondsUntilForgotten = 365 * 24 * 60 * 60;

    public UILocaleKeySetting formatKeyName = new(UIFormatKeys.UI_FORMAT_SIMPLE);
    public UILocaleKeySetting formatKeyLevel = new(UIFormatKeys.UI_FORMAT_LEVEL);
    public UISocialGroup? uiSocialGroup;

    /// <summary>Beside a name alone nobody knows of what the time tells.</summary>
    public UILocaleKeySetting formatKeyOffline = new(UIFormatKeys.UI_FORMAT_SIMPLE);

    public TextWrapper? uiTextName;
    public TextWrapper? uiTextLevel;
    public TextWrapper? uiTextOnlineStatus;
    public UIGageValue uiGageHp = new();
    public UIGageValue uiGageMp = new();
    public UIGageValue uiGageStamina = new();
    public UIGageValue uiGageFood = new();
    public UIGageValue uiGageWater = new();
    public UIPlayerIcon? uiPlayerIcon;
    public UIPlayerFrame? uiPlayerFrame;
    public UIPlayerTitle? uiPlayerTitle;
    public UICharacterBuffs? uiCharacterBuffs;
    public Image? uiNameFrameImage;
    public Sprite[] nameFrameSprites = [];
    public GameObject[] memberIsOnlineObjects = [];
    public GameObject[] memberIsNotOnlineObjects = [];
    public GameObject[] memberIsLeaderObjects = [];
    public GameObject[] memberIsNotLeaderObjects = [];
    public GameObject[] owningCharacterIsLeaderObjects = [];
    public GameObject[] owningCharacterIsNotLeaderObjects = [];
    public GameObject[] owningCharacterCanKickObjects = [];
    public GameObject[] owningCharacterCannotKickObjects = [];
    public UICharacterClass? uiCharacterClass;

    /// <summary>Asks him into the party.</summary>
    public Button? partyButton;

    private string dirtyCharacterId = "";
    private (int Level, string? Language) shownLevel;
    private BasePlayerCharacterEntity? characterEntity;

    protected virtual string GetOnlineStatusText(bool isOnline, int offlineOffsets) =>
        isOnline ? LanguageManager.Translate("Online") : TimeSpan.FromSeconds(offlineOffsets).GetPrettyDate();

    protected override void OnDisabled()
    {
        base.OnDisabled();
        if (uiSocialGroup.Exists())
            uiSocialGroup.UpdateOnlineMember(Data.id ?? "", false);
    }

    protected override void UpdateData()
    {
        var name = string.IsNullOrEmpty(Data.characterName) ? LanguageManager.GetUnknowTitle() : Markup.Neutralize(Data.characterName);
        uiTextName?.Write(formatKeyName, name);
        ShowLevel();
        uiCharacterClass?.Data = GameInstance.PlayerCharacters.GetValueOrDefault(Data.dataId);
        partyButton?.Allow(PartyQuestion.FindObstacle(Data.id, Data.partyId), Reason.Hint);
        if (!uiSocialGroup.Exists())
            return;
        memberIsLeaderObjects.SetActive(!string.IsNullOrEmpty(Data.id) && uiSocialGroup.IsLeader(Data.id), otherwise: memberIsNotLeaderObjects);
        owningCharacterIsLeaderObjects.SetActive(uiSocialGroup.OwningCharacterIsLeader(), otherwise: owningCharacterIsNotLeaderObjects);
        owningCharacterCanKickObjects.SetActive(uiSocialGroup.OwningCharacterCanKick(), otherwise: owningCharacterCannotKickObjects);
    }

    protected override void UpdateUI()
    {
        if (string.IsNullOrEmpty(Data.id) || GameInstance.ClientOnlineCharacterHandlers is not { } online)
            return;
        var isOnline = online.IsCharacterOnline(Data.id);
        if (uiSocialGroup.Exists())
            uiSocialGroup.UpdateOnlineMember(Data.id, isOnline);
        var seconds = online.GetCharacterOfflineOffsets(Data.id);
        if (!online.IsKnown(Data.id))
            uiTextOnlineStatus?.text = "";
        else if (seconds >= SecondsUntilForgotten)
            uiTextOnlineStatus?.text = LanguageManager.Translate("Far away");
        else if (isOnline)
            uiTextOnlineStatus?.text = GetOnlineStatusText(isOnline, seconds);
        else
            uiTextOnlineStatus?.Write(formatKeyOffline, GetOnlineStatusText(isOnline, seconds));
        memberIsOnlineObjects.SetActive(isOnline, otherwise: memberIsNotOnlineObjects);
        uiPlayerIcon?.characterId = Data.id;
        uiPlayerIcon?.SetDataByDataId(Data.iconDataId);
        uiPlayerFrame?.SetDataByDataId(Data.frameDataId);
        uiPlayerTitle?.SetDataByDataId(Data.titleDataId);
        // He may have come or gone since.
        if (Data.id != dirtyCharacterId || !characterEntity.Exists())
        {
            dirtyCharacterId = Data.id;
            characterEntity = FindCharacter();
        }
        ShowGages(isOnline);
        ShowLevel();
        VipNameFrame.Show(uiNameFrameImage, nameFrameSprites, characterEntity?.VipLevel ?? 0);
        uiCharacterBuffs?.SetVisible(characterEntity is not null);
        if (characterEntity is not null)
            uiCharacterBuffs?.UpdateData(characterEntity);
        online.RequestOnlineCharacter(Data.id);
    }

    /// <summary>If this device knows where he is.</summary>
    public BasePlayerCharacterEntity? FindCharacter() =>
        GameInstance.ClientCharacterHandlers?.TryGetSubscribedPlayerCharacterById(Data.id, out var found) == true
        && found is BasePlayerCharacterEntity entity && entity.Exists() ? entity : null;

    private void ShowLevel()
    {
        var now = (characterEntity.Exists() && characterEntity.Id == Data.id ? characterEntity.Level : Data.level, LanguageManager.CurrentLanguageKey);
        if (shownLevel == now)
            return;
        shownLevel = now;
        uiTextLevel?.Write(formatKeyLevel, TextFormat.Number(now.Item1, "N0"));
    }

    private void ShowGages(bool isOnline)
    {
        // The list of members is told more rarely.
        var friend = characterEntity.Exists() ? characterEntity : null;
        Show(uiGageHp, friend?.CurrentHp ?? Data.currentHp, friend?.MaxHp ?? Data.maxHp);
        Show(uiGageMp, friend?.CurrentMp ?? Data.currentMp, friend?.MaxMp ?? Data.maxMp);
        Show(uiGageStamina, friend?.CurrentStamina ?? Data.currentStamina, friend?.MaxStamina ?? Data.maxStamina);
        Show(uiGageFood, friend?.CurrentFood ?? Data.currentFood, friend?.MaxFood ?? Data.maxFood);
        Show(uiGageWater, friend?.CurrentWater ?? Data.currentWater, friend?.MaxWater ?? Data.maxWater);
        uiGageHp.textValue?.SetGameObjectActive(!isOnline || Data.maxHp > 0);
        uiGageMp.textValue?.SetGameObjectActive(!isOnline || Data.maxMp > 0);

        void Show(UIGageValue gage, int current, int max) => gage.Update(isOnline ? current : 0, isOnline ? max : 1);
    }
}
