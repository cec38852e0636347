using Engine.Pictures;
using Engine.Widgets;
using Torvane;

namespace Brevant;

/// <summary>Asks for a class, then for a style within it. It only shows and reports.</summary>
public partial class ChooseClassPopup : BaseDialog
{
    public GameObject classPanel = null!;
    public ChooseClassStat chooseClassStat = null!;
    public Image? iconClass;
    public ChooseClassIcon chooseClassIcon = null!;
    public Transform containerClass = null!;
    public ChooseAttributeTypeIcon attributeTypeIcon = null!;
    public Transform containerAttribute = null!;
    public TextWrapper nameClassText = null!;
    public TextWrapper detailsText = null!;
    public Button buttonNext = null!;
    public Button buttonConfirm = null!;
    public Button buttonBack = null!;
    public List<PreviewClassImage> previewClassImage = [];
    public ClassFacts? classFacts;

    [Authored] private TextWrapper confirmText = null!;

    private readonly List<ChooseClassIcon> listAutoChooseClassPooling = [];
    private readonly List<ChooseAttributeTypeIcon> listAttributeTypePooling = [];
    private string currentClass = "";
    private AutoUpSkillsManager.EAttributeType currentAttributeType;
    [RunTime] private Action<string>? callbackOnConfirmClass;
    [RunTime] private Action<AutoUpSkillsManager.EAttributeType>? callbackOnConfirmAttribute;
    [RunTime] private Action? callbackBack;
    [RunTime] private Action<string, Transform>? callbackOnDetailClickClass;

    public void Initialized() => buttonBack.onClick.Set(() =>
    {
        HideAllAttribute();
        HideAllClass();
        classPanel.SetActive(true);
        chooseClassStat.GameObject.SetActive(false);
        callbackBack?.Invoke();
    });

    public void SpawnClass(List<string> listClass)
    {
        PoolingChooseClass(listClass, chooseClassIcon, listAutoChooseClassPooling);
        for (var i = 0; i < listClass.Count; i++)
        {
            var (index, name, icon) = (i, listClass[i], listAutoChooseClassPooling[i]);
            icon.GameObject.SetActive(true);
            icon.Initialized();
            icon.SetData(name, () => Choose(name, index));
            icon.SetCallbackOnClickDetail(() => callbackOnDetailClickClass?.Invoke(name, icon.Transform));
        }
        if (currentClass.Length == 0 && listClass.Count > 0)
        {
            var own = Math.Max(0, listClass.IndexOf(GameInstance.PlayingCharacter?.GetDatabase()?.Id ?? ""));
            Choose(listClass[own], own);
        }
        buttonBack.GameObject.SetActive(false);
        ShowSteps(isClass: true);
    }

    public void InitButtonConfirmClass()
    {
        buttonNext.onClick.Set(Confirm);
        buttonConfirm.onClick.Set(() => callbackOnConfirmAttribute?.Invoke(currentAttributeType));
    }

    public void Confirm()
    {
        HideAllAttribute();
        HideAllClass();
        callbackOnConfirmClass?.Invoke(currentClass);
    }

    public void InitButtonConfirmAttribute() { }

    public void SpawnAttributeType(AutoUpSkillsDatabase autoUpSkillsDatabase)
    {
        var types = Enum.GetValues<AutoUpSkillsManager.EAttributeType>();
        while (listAttributeTypePooling.Count < types.Length)
            listAttributeTypePooling.Add(attributeTypeIcon.Copy(containerAttribute.GameObject, active: false));
        for (var i = 0; i < types.Length; i++)
        {
            var (type, icon) = (types[i], listAttributeTypePooling[i]);
            icon.GameObject.SetActive(true);
            icon.Initialized();
            icon.SetData(currentClass, type, () => Choose(type, autoUpSkillsDatabase));
        }
        Choose(AutoUpSkillsManager.EAttributeType.TYPE_A, autoUpSkillsDatabase);
        buttonBack.GameObject.SetActive(true);
        ShowSteps(isClass: false);
    }

    public void SetImagePreview(string className)
    {
        nameClassText.text = LocalizeManager.Instance.GetText($"TEXT_{className.ToUpperInvariant()}");
        detailsText.text = LocalizeManager.Instance.GetText($"TEXT_DESCRIPTION_{className.ToUpperInvariant()}");
        classFacts?.Show(className);
        foreach (var preview in previewClassImage)
            preview.panel?.SetActive(preview.Class == className);
        if (previewClassImage.Find(preview => preview.Class == className) is { } found)
            iconClass?.Sprite = found.iconClassSprite;
        else
            Log.Error($"cant find previewClass class {className}");
    }

    public void SetActiveClassHighlight(int index)
    {
        for (var i = 0; i < listAutoChooseClassPooling.Count; i++)
            listAutoChooseClassPooling[i].SetHighligh(i == index);
    }

    public void SetActiveAttributeTypeHighlight(int index)
    {
        for (var i = 0; i < listAttributeTypePooling.Count; i++)
            listAttributeTypePooling[i].SetHighlight(i == index);
    }

    public void SpawnExapleStat(Dictionary<string, int> statDict, string className, AutoUpSkillsManager.EAttributeType type)
    {
        classPanel.SetActive(false);
        chooseClassStat.GameObject.SetActive(true);
        chooseClassStat.SetData(statDict, className, type);
    }

    public void HideAllClass() => listAutoChooseClassPooling.ForEach(icon => icon.GameObject.SetActive(false));

    public void HideAllAttribute() => listAttributeTypePooling.ForEach(icon => icon.GameObject.SetActive(false));

    public void SetCallbackOnConfirmClass(Action<string>? callback) => callbackOnConfirmClass = callback;

    public void SetCallbackOnConfirmAttribute(Action<AutoUpSkillsManager.EAttributeType>? callback) => callbackOnConfirmAttribute = callback;

    public void SetCallbackOnClickBack(Action? callback) => callbackBack = callback;

    public void SetCallbackOnClickDetailsClass(Action<string, Transform>? callback) => callbackOnDetailClickClass = callback;

    public List<ChooseClassIcon> PoolingChooseClass(List<string> listData, ChooseClassIcon chooseClassIcon, List<ChooseClassIcon> listPooling)
    {
        while (listPooling.Count < listData.Count)
            listPooling.Add(chooseClassIcon.Copy(containerClass.GameObject, active: false));
        listPooling.ForEach(icon => icon.GameObject.SetActive(false));
        return listPooling;
    }

    private void Choose(string className, int index)
    {
        currentClass = className;
        SetImagePreview(className);
        SetActiveClassHighlight(index);
    }

    private void Choose(AutoUpSkillsManager.EAttributeType type, AutoUpSkillsDatabase advice)
    {
        currentAttributeType = type;
        SetActiveAttributeTypeHighlight((int)type);
        confirmText.text = TextFormat.Format(LocalizeManager.Instance.GetText("TEXT_CHOOSE_STYLE"), listAttributeTypePooling[(int)type].typeName.text);
        SpawnExapleStat(advice.GetRawListAttributeRecommend(currentClass, type)?.GetValueOrDefault(1) ?? [], currentClass, type);
    }

    // One of the two leads on.
    private void ShowSteps(bool isClass)
    {
        buttonNext.GameObject.SetActive(isClass);
        buttonConfirm.GameObject.SetActive(!isClass);
    }

    public partial class PreviewClassImage
    {
        public string Class = "";
        public GameObject? panel;
        public Sprite? iconClassSprite;
    }
}
