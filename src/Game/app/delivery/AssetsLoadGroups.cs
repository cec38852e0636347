namespace Torvane;

/// <summary>The groups that have to be here for something.</summary>
public partial class AddressablesLoadGroupsData<T>
{
    public T Id = default!;

    /// <summary>In the order in which they are fetched.</summary>
    public string[] Groups = [];
}

public abstract partial class AddressablesLoadGroups<T> : Definition
{
    public AddressablesLoadGroupsData<T>[] Data = [];
}

/// <summary>What each phase of the program needs.</summary>
public partial class AssetsLoadGroups : AddressablesLoadGroups<AppState>;
