using Engine.Widgets;

namespace Torvane;

/// <summary>The picture of something that was chosen. Who has chosen none shows the first there is.</summary>
public abstract partial class DefinitionIcon<T> : UISelectionEntry<T?> where T : BaseGameData
{
    public Image? imageIcon;

    protected abstract Dictionary<int, T> All { get; }

    protected T? Shown => Data ?? First;

    private T? First => All.Values.FirstOrDefault();

    public void SetDataByDataId(int dataId) => Data = All.GetValueOrDefault(dataId) ?? First;

    protected override void OnEnabled()
    {
        base.OnEnabled();
        UpdateData();
    }

    protected override void UpdateData() => imageIcon.ShowIcon(Shown?.Icon);
}
