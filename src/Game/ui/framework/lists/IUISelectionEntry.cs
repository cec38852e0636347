/// <summary>An entry for those who don't know what it shows.</summary>
public interface IUISelectionEntry
{
    bool IsSelected { get; }

    void ForceUpdate();

    void SetData(object? data);

    object? GetData();
}
