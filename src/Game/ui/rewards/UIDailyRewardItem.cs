using Engine.Widgets;

namespace Torvane;

/// <summary>One day: what it gives to everybody, and what besides to whoever holds the month's pass.</summary>
public partial class UIDailyRewardItem : UIDataForCharacter<DailyRewardData>
{
    public TextWrapper? uiTextDay;
    public GameObject? todayIndicator;
    public Image? paidItemIcon;
    public GameObject? paidLockedOverlay;
    public GameObject? paidClaimedOverlay;
    public Image? freeItemIcon;
    public GameObject? freeClaimedOverlay;
    public Image? freeItemRarity;
    public Image? paidItemRarity;
    public TextWrapper? freeItemName;
    public TextWrapper? paidItemName;

    /// <summary>What calls for it until it is taken, and what is said then.</summary>
    [Authored] private GameObject[] untilTaken = [];
    [Authored] private GameObject[] onceTaken = [];

    /// <summary>Once its day has passed and nobody came for it.</summary>
    public GameObject? missed;

    public WidgetGroup? free;

    /// <summary>Gone with its day, unless it was taken.</summary>
    public GameObject? paid;

    private const float LostOpacity = 0.55f;

    public int Day => Data.day;

    /// <summary>Whoever has just begun hasn't missed the days before.</summary>
    public bool WasAwaited { get; set; }

    /// <summary>For buttons of an entry; the panel's own button claims.</summary>
    public void OnClickClaim(bool isPaid) => Log.Info($"{Day}");

    /// <summary>The server's day is what counts, wherever the player is.</summary>
    internal static bool IsToday(DailyRewardData reward) => DateOf(reward) == Today;

    private static DateTime Today => DateTimeOffset.FromUnixTimeMilliseconds(BaseGameNetworkManager.Singleton?.ServerTimestamp ?? 0).Date;

    private static DateTime DateOf(DailyRewardData reward) => new(reward.year, reward.month, reward.day);

    protected override void UpdateData()
    {
        uiTextDay?.text = TextFormat.Format(LanguageManager.GetText(UIFormatKeys.UI_FORMAT_SIMPLE.ToString()), TextFormat.Number(Data.day, "N0"));
        ShowThing(freeItemIcon, freeItemRarity, freeItemName, 0);
        ShowThing(paidItemIcon, paidItemRarity, paidItemName, 1);
        var hasPass = Character is IPlayerCharacterData player && DailyRewardPass.IsHeld(player, new DateTime(Data.year, Data.month, 1));
        freeClaimedOverlay?.SetActive(Data.isClaimed);
        untilTaken.SetActive(!Data.isClaimed);
        onceTaken.SetActive(Data.isClaimed);
        paidClaimedOverlay?.SetActive(Data.isClaimed && hasPass);
        var isOver = DateOf(Data) < Today;
        paid?.SetActive(!isOver && (hasPass || DailyPassOffer.IsOpen) || Data.isClaimed && hasPass);
        paidLockedOverlay?.SetActive(!hasPass && !isOver);
        todayIndicator?.SetActive(IsToday(Data));
        var isLost = !Data.isClaimed && isOver;
        missed?.SetActive(isLost && WasAwaited);
        free?.Opacity = isLost ? LostOpacity : 1;
        freeItemRarity?.GameObject.SetActive(!isOver);
    }

    private void ShowThing(Image? image, Image? rarity, TextWrapper? name, int index)
    {
        if (index >= Data.rewardItemIds.Length || !GameInstance.Items.TryGetValue(Data.rewardItemIds[index], out var item))
            return;
        image?.Sprite = item.Icon;
        rarity.ShowRarity(item);
        name?.text = item.Title;
    }
}
