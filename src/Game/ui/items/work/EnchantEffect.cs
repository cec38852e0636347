/*
 * Sends a refine or reforge request from the bench's button and presents the answer. Enchant and
 * EnchantReforge mark the button busy and hand over a response method, and both response methods
 * go through Answer. Success starts the show from the class's other half, which frees the button
 * at its end, while failures become a short message. What Answer declines goes to the handlers in
 * ClientInventoryActions.
 */
using Engine.Net;
using Engine.Sounds;
using Engine.Widgets;

namespace Torvane;

/// <summary>The button of a smith's bench: it asks for the work, and celebrates when the work is done.</summary>
public partial class EnchantEffect : Component
{
    public RectTransform targetLocation = null!;
    public Image mainItemIcon = null!;
    public Image? mainRefineItemIcon;
    public Image? mainReforgeItemIcon;
    public RectTransform materialsContainer = null!;
    public SpriteSheetAnimator? spriteSheet;
    public GameObject? overlay;
    public Button enchantBtn = null!;
    public RectTransform clonedIconsContainer = null!;
    public UIRefineItem? uiRefineItem;
    public UIReforgeItem? uIReforgeItem;
    public TextWrapper? messagePrefab;

    /// <summary>For what went wrong or can't be done.</summary>
    public TextWrapper? failurePrefab;

    public Transform? messageContainer;

    /// <summary>Seconds that a message stays.</summary>
    public float visibleDuration;

    public Colour errorMessageColor = new(1, 0, 0, 1);
    public AudioComponentSettingType settingType = AudioComponentSettingType.Sfx;
    public string otherSettingId = "";
    public Sound? audioClip;

    /// <summary>The newest takes the place of the one before.</summary>
    [RunTime] private TextWrapper? shownMessage;

    public string SettingId => AudioManager.Singleton.GetSettingId(settingType, otherSettingId);

    /// <summary>For a button.</summary>
    public void Enchant()
    {
        // Stays busy until Answer reports a failure, the show is over, or the bench is enabled
        // again.
        enchantBtn.IsBusy = true;
        uiRefineItem?.OnClickRefine(ResponseRefineItem);
    }

    /// <summary>For a button.</summary>
    public void EnchantReforge()
    {
        Log.Info("EnchantReforge");
        enchantBtn.IsBusy = true;
        uIReforgeItem?.OnClickReforge(ResponseReforgeItem);
    }

    public void ResponseRefineItem(ResponseContext requestHandler, ResponseCode responseCode, ResponseRefineItemMessage response)
    {
        if (!Answer(responseCode, response.message))
            ClientInventoryActions.ResponseRefineItem(requestHandler, responseCode, response);
    }

    public void ResponseReforgeItem(ResponseContext requestHandler, ResponseCode responseCode, ResponseReforgeItemMessage response)
    {
        if (!Answer(responseCode, response.message))
            ClientInventoryActions.ResponseReforgeItem(requestHandler, responseCode, response);
    }

    /// <summary>
    /// Shows one line for a while. Errors and a failed refining use failurePrefab, or messagePrefab
    /// if there is none; without either, nothing is shown and the previous message stays.
    /// </summary>
    public void AddMessage(UITextKeys message)
    {
        // The key's name serves twice: its beginning tells errors from the rest, and it is the key
        // for the translated text.
        var name = message.ToString();
        var isError = name.StartsWith("UI_ERROR", StringComparison.OrdinalIgnoreCase);
        if ((isError || message == UITextKeys.UI_REFINE_FAIL ? failurePrefab ?? messagePrefab : messagePrefab) is not { } prefab)
            return;
        if (shownMessage.Exists())
            shownMessage.GameObject.Destroy();
        var line = prefab.Copy(messageContainer?.GameObject, active: true);
        (line.Transform.LocalScale, line.Transform.LocalRotation) = (Vector3.One, Quaternion.Identity);
        line.GameObject.Destroy(visibleDuration);
        shownMessage = line;
        // UI_REFINE_FAIL doesn't begin with UI_ERROR, so it keeps the prefab's own colour.
        if (isError)
            line.color = errorMessageColor;
        // A failed refining is told by the bench itself, which knows what was lost; without that
        // bench the translated text has to do.
        line.text = message == UITextKeys.UI_REFINE_FAIL && uiRefineItem is { } work ? work.TellLoss() : LanguageManager.GetText(name);
    }

    public void ToggleOverlay() => overlay?.SetActive(!overlay.ActiveSelf);

    /// <summary>
    /// Heard from where the player stands, at the volume of the chosen setting.
    /// </summary>
    public void PlayAudio()
    {
        if (GameInstance.PlayingCharacterEntity is { } player)
            SoundOutput.PlayAt(audioClip, player.EntityTransform.Position, AudioManager.Singleton.GetVolumeLevel(SettingId));
    }

    protected override void OnCreated()
    {
        // Sound and clean-up hang on the sprite sheet. Without one, Run calls EndShow itself and
        // this sound isn't started from here.
        spriteSheet?.OnAnimateStart.Add(PlayAudio);
        spriteSheet?.OnAnimateEnd.Add(EndShow);
    }

    /// <summary>
    /// Starts clean, since the bench may have been closed in the middle of a show or while a
    /// request was still under way.
    /// </summary>
    protected override void OnEnabled()
    {
        DeleteClonedImages();
        if (shownMessage.Exists())
            shownMessage.GameObject.Destroy();
        overlay?.SetActive(false);
        enchantBtn.IsBusy = false;
    }

    private void EndShow()
    {
        overlay?.SetActive(false);
        DeleteClonedImages();
    }

    /// <summary>False if it must be told elsewhere: nobody knows what became of the work, or the bench has been left.</summary>
    private bool Answer(ResponseCode responseCode, UITextKeys message)
    {
        // The answer can arrive after the bench was closed or destroyed. Nothing here may be
        // touched then, and OnEnabled frees the button at the next opening.
        if (!this.Exists() || !GameObject.ActiveInHierarchy)
            return false;
        // A failed refining also arrives as Success, with UI_REFINE_FAIL as its message, so the
        // code alone doesn't decide whether to celebrate.
        if (responseCode == ResponseCode.Success && message != UITextKeys.UI_REFINE_FAIL)
        {
            SetupMaterials();
            AnimateEnchantment();
            return true;
        }
        enchantBtn.IsBusy = false;
        // For other codes the button is free again, but the message is left to the caller's
        // fallback.
        if (responseCode is not (ResponseCode.Success or ResponseCode.Error))
            return false;
        AddMessage(message);
        return true;
    }
}
