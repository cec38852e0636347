/*
 * Keeps a PK sign and two counters in step with the character being played, and lets a button
 * switch PK mode. OnStarted subscribes to the change of character and then calls Follow by hand,
 * since a character may be set already. Follow moves the three entity handlers from the old entity
 * to the new one and fills the widgets. OnDestroyed undoes both, so that the static event keeps no
 * hold on a destroyed widget.
 */
namespace Torvane;

/// <summary>Whether the player attacks other players, and what has come of it.</summary>
public partial class UIPkManager : UIBase
{
    public UILocaleKeySetting formatPkPoint = new(UIFormatKeys.UI_FORMAT_SIMPLE);
    public UILocaleKeySetting formatConsecutivePkKills = new(UIFormatKeys.UI_FORMAT_SIMPLE);
    public GameObject[] pkOnObjects = [];
    public GameObject[] pkOffObjects = [];
    public TextWrapper? uiTextPkPoint;
    public TextWrapper? uiTextConsecutivePkKills;

    /// <summary>
    /// The entity the handlers hang on, kept so that the same one is let go later. Null if the
    /// character is no BasePlayerCharacterEntity.
    /// </summary>
    private BasePlayerCharacterEntity? _previousEntity;

    /// <summary>For a button. Only turning it on needs a warning.</summary>
    public void OnClickTogglePk()
    {
        // With no entity followed the pattern fails too, so the dialog comes up and TogglePk is
        // only handed over as its callback.
        if (_previousEntity is { IsPkOn: true })
            TogglePk();
        else
            UISceneGlobal.Singleton?.ShowOfferDialog(
                LanguageManager.GetText(nameof(UITextKeys.UI_LABEL_WARNING)),
                GameInstance.Singleton.GameplayRule.GetTurnPkOnWarningMessage(),
                TogglePk);
    }

    protected override void OnStarted()
    {
        GameInstance.onSetPlayingCharacter += Follow;
        Follow(GameInstance.PlayingCharacter);
    }

    protected override void OnDestroyed()
    {
        GameInstance.onSetPlayingCharacter -= Follow;
        Follow(null);
    }

    private static void TogglePk() => GameInstance.PlayingCharacterEntity?.Pk.TogglePkMode();

    private void Follow(IPlayerCharacterData? character)
    {
        if (_previousEntity is { } previous)
        {
            previous.onIsPkOnChange -= OnIsPkOnChange;
            previous.onPkPointChange -= OnPkPointChange;
            previous.onConsecutivePkKillsChange -= OnConsecutivePkKillsChange;
        }
        _previousEntity = character as BasePlayerCharacterEntity;
        if (_previousEntity is not { } entity)
            return;
        entity.onIsPkOnChange += OnIsPkOnChange;
        entity.onPkPointChange += OnPkPointChange;
        entity.onConsecutivePkKillsChange += OnConsecutivePkKillsChange;
        // The events tell of later changes only, so the present values are written once by hand.
        OnIsPkOnChange(entity.IsPkOn);
        OnPkPointChange(entity.PkPoint);
        OnConsecutivePkKillsChange(entity.ConsecutivePkKills);
    }

    private void OnIsPkOnChange(bool isOn)
    {
        pkOnObjects.SetActive(isOn, otherwise: pkOffObjects);
    }

    private void OnPkPointChange(int points) => uiTextPkPoint?.Write(formatPkPoint, points);

    private void OnConsecutivePkKillsChange(int kills) =>
        uiTextConsecutivePkKills?.Write(formatConsecutivePkKills, kills);
}
