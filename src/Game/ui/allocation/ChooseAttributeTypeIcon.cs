using Engine.Pictures;
using Engine.Widgets;
using Torvane;

namespace Brevant;

public partial class ChooseAttributeTypeIcon : Component
{
    public Image icon = null!;
    public GameObject highlight = null!;
    public TextWrapper typeName = null!;
    public Button buttonSelected = null!;
    public List<SpriteAttributeType> listSpriteAttributeType = [];
    public List<Image> imageTintColor = [];

    [Authored] private ClassPicture? hero;

    [RunTime] private Action? callbackClick;

    public void Initialized() => buttonSelected.onClick.Set(() => callbackClick?.Invoke());

    public void SetData(string className, AutoUpSkillsManager.EAttributeType type, Action? callback)
    {
        icon.Sprite = GetIconAttribute(className, type);
        typeName.text = LocalizeManager.Instance.GetText($"TEXT_{className}_{type}".ToUpperInvariant());
        callbackClick = callback;
        hero?.Show(className, type);
    }

    public Sprite? GetIconAttribute(string className, AutoUpSkillsManager.EAttributeType type)
    {
        if (listSpriteAttributeType.Find(entry => entry.Class == className) is not { } ofClass)
        {
            Log.Error($"attribute icon cannot find class : {className}");
            return null;
        }
        if (ofClass.ListAttributeTypeIcon.Find(entry => entry.Type == type) is not { } found)
        {
            Log.Error($"attribute icon connot find AttributeType : {type}");
            return null;
        }
        imageTintColor.ForEach(image => image.Colour = found.color);
        return found.Icon;
    }

    public void SetHighlight(bool isActive) => highlight.SetActive(isActive);

    public partial class SpriteAttributeType
    {
        public string Class = "";
        public List<AttributeTypeIcon> ListAttributeTypeIcon = [];
    }

    public partial class AttributeTypeIcon
    {
        public AutoUpSkillsManager.EAttributeType Type;
        public Sprite? Icon;
        public Colour color = Colour.White;
    }
}
