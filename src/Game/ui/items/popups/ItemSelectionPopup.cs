using System.Globalization;
using Engine.Widgets;
using Torvane;

namespace Brevant;

/// <summary>Lets the player choose one of his things, and how many of it.</summary>
public partial class ItemSelectionPopup : BaseDialog
{
    public UICharacterItem uiCharacterItemPrefab = null!;
    public GameObject mainPanel = null!;
    public GameObject inputAmountPanel = null!;
    public Transform itemContainer = null!;
    public InputField inputAmountField = null!;
    public Button submitItemButton = null!;
    public Button inputAmountSubmitButton = null!;
    public Button closeButton = null!;
    public Button inputCloseButton = null!;
    public TextWrapper titleText = null!;
    public TextWrapper displaySelectedItemDetail = null!;

    /// <summary>What is chosen, and how many of it there are.</summary>
    [Authored] private Label howMany = null!;

    [Authored] private Image picture = null!;

    /// <summary>Says something about the chosen item; told its id.</summary>
    [RunTime] public Action<TextWrapper, int>? OnDisplaySeletecedItemDetail;

    private readonly List<UICharacterItem> uiItemList = [];
    [RunTime] private Action<int, int>? onSubmit;
    private int selectedIndex = -1;
    private int inputAmount;

    private CharacterItem? Chosen => selectedIndex >= 0 ? uiItemList[selectedIndex].CharacterItem : null;

    public override void OnAwake()
    {
        base.OnAwake();
        selectedIndex = -1;
        uiItemList.Clear();
        CloseInputPanel();
        closeButton.onClick.Add(Close);
    }

    /// <param name="onSubmit">Told the item's id and the amount.</param>
    public void Init(string? title, ItemTypeFilter itemFilter, Action<int, int> onSubmit, bool isAdjustAmount, int fixedAmount)
    {
        titleText.text = string.IsNullOrEmpty(title) ? LocalizeManager.Instance.GetText("TEXT_SELECT_ITEM") : title;
        this.onSubmit = onSubmit;
        inputAmount = Math.Min(fixedAmount, 1);
        submitItemButton.AllowIf(false, "TEXT_CHOOSE_TO_USE", Reason.Hint);
        if (GameInstance.PlayingCharacterEntity is { } player && player.Exists())
        {
            foreach (var item in itemFilter.Filters(player.NonEquipItems))
                AddItem(item, player);
        }
        if (!isAdjustAmount)
        {
            submitItemButton.onClick.Add(OnSubmit);
            return;
        }
        submitItemButton.onClick.Add(OnOpenInputAmount);
        inputAmountSubmitButton.onClick.Add(OnSubmit);
        inputAmountField.onEndEdit.Add(OnEndEditAmount);
        inputCloseButton.onClick.Add(CloseInputPanel);
        WriteAmount(inputAmount);
    }

    /// <summary>What he has most of, so that one press more is enough. Whoever wants another one goes back.</summary>
    internal void ChooseCommonest()
    {
        if (uiItemList.MaxBy(entry => entry.CharacterItem.amount) is not { } commonest)
            return;
        OnSelected(uiItemList.IndexOf(commonest));
        OnOpenInputAmount();
    }

    public virtual void OnSelected(int index)
    {
        if (index == selectedIndex)
            return;
        for (var i = 0; i < uiItemList.Count; i++)
        {
            if (i == index)
                uiItemList[i].Select();
            else
                uiItemList[i].Deselect();
        }
        selectedIndex = index;
        submitItemButton.Allow();
        OnDisplaySeletecedItemDetail?.Invoke(displaySelectedItemDetail, Chosen!.dataId);
    }

    public void OnOpenInputAmount()
    {
        if (selectedIndex < 0)
            return;
        inputAmountPanel.SafeSetActive(true);
        mainPanel.SafeSetActive(false);
        var item = Chosen!.GetItem()!;
        picture.Sprite = item.icon;
        howMany.Text = TextFormat.Format(LocalizeManager.Instance.GetText("TEXT_HOW_MANY_OF"), AmountQuestion.NameOf(item), TextFormat.Number(Chosen.amount, "N0"));
    }

    public void CloseInputPanel()
    {
        inputAmountPanel.SafeSetActive(false);
        mainPanel.SafeSetActive(true);
    }

    public void OnEndEditAmount(string amountText)
    {
        var isAmount = int.TryParse(amountText, CultureInfo.InvariantCulture, out var amount) && amount > 0;
        WriteAmount(isAmount ? Math.Min(amount, Chosen?.amount ?? 1) : 1);
    }

    public void OnSubmit()
    {
        if (Chosen is not { } item || Math.Min(item.amount, inputAmount) is not (> 0 and var amount))
            return;
        onSubmit?.Invoke(item.dataId, amount);
        Close();
    }

    private void AddItem(CharacterItem item, BasePlayerCharacterEntity player)
    {
        var index = uiItemList.Count;
        var entry = uiCharacterItemPrefab.Copy(itemContainer.GameObject, active: false);
        entry.Setup(new(item, InventoryType.NonEquipItems), player, index);
        entry.Show();
        var button = entry.GetOrAdd<Button>();
        button.onClick.Set(() => OnSelected(index));
        uiItemList.Add(entry);
    }

    private void WriteAmount(int amount)
    {
        inputAmount = amount;
        inputAmountField.SetSilently(amount.ToString(CultureInfo.InvariantCulture));
    }
}
