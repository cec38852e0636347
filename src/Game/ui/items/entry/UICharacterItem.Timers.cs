/*
 * Counts down the lock and the wait until the next use, and writes when the item expires. OnFrame
 * runs the lock and the wait each frame, while UpdateUI and UpdateData fetch the recorded wait
 * through UpdateCoolDownRemainsDuration. Between those fetches coolDownRemainsDuration is counted
 * down here alone. Two flags remember which objects were switched last, so that these are touched
 * only when a lock or a wait begins or ends.
 */
using Engine.Widgets;

namespace Torvane;

// What runs out: a lock, the wait until the next use, the item itself.
public partial class UICharacterItem
{
    public UILocaleKeySetting formatKeyLockRemainsDuration = new(UIFormatKeys.UI_FORMAT_SIMPLE);
    public UILocaleKeySetting formatKeyCoolDownDuration = new(UIFormatKeys.UI_FORMAT_SKILL_COOLDOWN_DURATION);
    public UILocaleKeySetting formatKeyCoolDownRemainsDuration = new(UIFormatKeys.UI_FORMAT_SIMPLE);
    public UILocaleKeySetting formatKeyExpireTime = new(UIFormatKeys.UI_FORMAT_ITEM_EXPIRE_TIME);
    public TextWrapper? uiTextLockRemainsDuration;
    public GameObject[] lockObjects = [];
    public GameObject[] noLockObjects = [];
    public TextWrapper? uiTextCoolDownDuration;
    public TextWrapper? uiTextCoolDownRemainsDuration;
    public Image? imageCoolDownGage;
    public GameObject[] countDownObjects = [];
    public GameObject[] noCountDownObjects = [];
    public TextWrapper? uiTextExpireTime;

    private readonly ShownNumber shownLock = new();
    private readonly ShownNumber shownDuration = new();
    private readonly ShownNumber shownRemains = new();
    private float lockRemainsDuration;
    /// <summary>
    /// Starts as not locked, so both arrays stay as the document set them until a lock first
    /// appears. dirtyIsCountDown does the same for the wait.
    /// </summary>
    private bool dirtyIsLock;
    private IUsableItem? cooling;
    private float coolDownRemainsDuration;
    private bool dirtyIsCountDown;

    /// <summary>Seconds until it can be used again.</summary>
    public float CoolDownRemains => coolDownRemainsDuration;

    public void UpdateLockRemainsDuration(float deltaTime)
    {
        // Starts from the item's own value each time and not from the last result, so the lock
        // shrinks only as the item's value does.
        lockRemainsDuration = Math.Max(0, CharacterItem.lockRemainsDuration - deltaTime);
        uiTextLockRemainsDuration?.SetGameObjectActive(lockRemainsDuration > 0);
        shownLock.WriteLeft(uiTextLockRemainsDuration, formatKeyLockRemainsDuration, lockRemainsDuration);
        if (dirtyIsLock == lockRemainsDuration > 0)
            return;
        dirtyIsLock = lockRemainsDuration > 0;
        lockObjects.SetActive(dirtyIsLock, otherwise: noLockObjects);
    }

    public void UpdateCoolDownRemainsDuration(float diffToChangeRemainsDuration)
    {
        // A running wait is left to its own count. Only when it has reached zero is the recorded
        // one looked up again.
        if (coolDownRemainsDuration > 0 || Character is not { } character || UsableItem is not { } item)
            return;
        var index = character.IndexOfSkillUsage(SkillUsageType.UsableItem, item.DataId);
        var recorded = index >= 0 ? character.SkillUsages[index].FindRemains() : 0;
        // The guard above lets only a finished wait through, so this weighs the recorded time
        // against the threshold. With 1, a recorded 0.6 is dropped and 8 is taken; with 0, both
        // are taken.
        coolDownRemainsDuration = Math.Abs(recorded - coolDownRemainsDuration) > diffToChangeRemainsDuration ? recorded : 0;
    }

    public void UpdateUIUsableItemCoolDownRemainsDuration(IUsableItem? usableItem, float deltaTime) =>
        UpdateUICoolDownRemainsDuration(usableItem?.UseItemCooldown ?? 0, deltaTime);

    public void UpdateUICoolDownRemainsDuration(float coolDownDuration, float deltaTime)
    {
        coolDownRemainsDuration = Math.Max(0, coolDownRemainsDuration - deltaTime);
        uiTextCoolDownDuration?.SetGameObjectActive(coolDownDuration > 0);
        shownDuration.Write(uiTextCoolDownDuration, formatKeyCoolDownDuration, coolDownDuration);
        uiTextCoolDownRemainsDuration?.SetGameObjectActive(coolDownRemainsDuration > 0);
        shownRemains.WriteLeft(uiTextCoolDownRemainsDuration, formatKeyCoolDownRemainsDuration, coolDownRemainsDuration);
        if (imageCoolDownGage is not null)
        {
            // 3 seconds left of 12 fill a quarter. An item without a wait gets 0 instead of a
            // division by zero, and the image is then hidden.
            imageCoolDownGage.Fill = coolDownDuration > 0 ? coolDownRemainsDuration / coolDownDuration : 0;
            imageCoolDownGage.GameObject.SetActive(imageCoolDownGage.Fill > 0);
        }
        if (dirtyIsCountDown == coolDownRemainsDuration > 0)
            return;
        dirtyIsCountDown = coolDownRemainsDuration > 0;
        countDownObjects.SetActive(dirtyIsCountDown, otherwise: noCountDownObjects);
    }

    public void UpdateExpireTime()
    {
        var expireTime = CharacterItem.expireTime;
        // An expireTime of zero or less means that the item does not run out. It is tested twice
        // because the arguments are worked out before WriteIf can decline them.
        uiTextExpireTime?.WriteIf(expireTime > 0, formatKeyExpireTime,
            expireTime > 0 ? (GenericUtils.GetDateTimeBySeconds(expireTime) - Time.Provider.GetUtcNow().UtcDateTime).GetPrettyDate(true) : "");
    }

    // Entries are used again for other items, which don't share the wait.
    private void ForgetOtherCoolDown()
    {
        // Has to run before the recorded wait is fetched, since time left over from the former
        // item would keep the new one's from being read. The same item again keeps its count.
        var item = UsableItem;
        if (item == cooling)
            return;
        (cooling, coolDownRemainsDuration) = (item, 0);
    }
}
