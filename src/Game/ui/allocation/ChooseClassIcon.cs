using Engine.Pictures;
using Engine.Widgets;
using Torvane;

namespace Brevant;

public partial class ChooseClassIcon : Component
{
    public Image icon = null!;
    public GameObject highlight = null!;
    public TextWrapper classNameText = null!;
    public Button buttonChoose = null!;
    public Button? buttonDetail;
    public List<SpriteClass> spriteClassIcon = [];
    public List<Image> imageTintColor = [];

    [Authored] private ClassPicture? hero;

    [RunTime] private Action? callbackClickDetail;
    [RunTime] private Action? callbackChoose;

    public void Initialized()
    {
        buttonDetail?.onClick.Set(() => callbackClickDetail?.Invoke());
        buttonChoose.onClick.Set(() => callbackChoose?.Invoke());
    }

    public void SetData(string className, Action? callback)
    {
        classNameText.text = LocalizeManager.Instance.GetText($"TEXT_{className.ToUpperInvariant()}");
        callbackChoose = callback;
        hero?.Show(className);
        if (spriteClassIcon.Find(entry => entry.ClassName == className) is not { } found)
        {
            Log.Error($"Cannot find class : {className}");
            return;
        }
        icon.Sprite = found.icon;
        imageTintColor.ForEach(image => image.Colour = found.color);
    }

    public void SetHighligh(bool isActive) => highlight.SetActive(isActive);

    public void SetCallbackOnClickDetail(Action? callback) => callbackClickDetail = callback;

    public partial class SpriteClass
    {
        public string ClassName = "";
        public Sprite? icon;
        public Colour color = Colour.White;
    }
}
