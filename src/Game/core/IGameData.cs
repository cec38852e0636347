namespace Torvane;

public partial interface IGameData
{
    string Id { get; }

    int DataId { get; }

    /// <summary>Mends what was authored wrongly; true if it changed anything.</summary>
    bool Validate();

    /// <summary>Registers what this entry refers to.</summary>
    void PrepareRelatesData();
}
