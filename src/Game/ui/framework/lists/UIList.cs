/// <summary>
/// Makes an entry for each record under one container. Entries are kept and used again by their place, so a list that is
/// built anew makes no objects unless it is longer than ever before.
/// </summary>
public partial class UIList : Component
{
    public GameObject? uiPrefab;
    public Transform? uiContainer;

    /// <summary>What stood in the container before stays visible, in front of the entries.</summary>
    public bool doNotRemoveContainerChildren;

    public Action<int, object?, GameObject?>? onGenerateEntry;

    private readonly List<GameObject> uis = [];

    public System.Collections.IEnumerable? List { get; private set; }

    public int ListCount { get; private set; }

    public int? ChildPrefabsCount { get; private set; }

    public IReadOnlyList<GameObject> Uis => uis;

    /// <summary>For panels that make their list themselves.</summary>
    public UIList With(GameObject? template, Transform? container)
    {
        (uiPrefab, uiContainer) = (template, container);
        return this;
    }

    /// <summary>The entry is shown before its callback runs; there is none without a template or a container.</summary>
    public void Generate<T>(IEnumerable<T> list, Action<int, T, GameObject?>? onGenerateEntry)
    {
        RemoveContainerChildren();
        List = list;
        var index = 0;
        foreach (var data in list)
        {
            var entry = index < uis.Count ? uis[index] : Make();
            entry?.Transform.SiblingIndex = index + ChildPrefabsCount!.Value;
            entry?.SetActive(true);
            this.onGenerateEntry?.Invoke(index, data, entry);
            onGenerateEntry?.Invoke(index, data, entry);
            index++;
        }
        ListCount = index;
        HideFrom(index);
    }

    public void HideAll()
    {
        RemoveContainerChildren();
        HideFrom(0);
    }

    public void RemoveContainerChildren()
    {
        ChildPrefabsCount ??= uiContainer?.ChildCount ?? 0;
        if (doNotRemoveContainerChildren || uiContainer is null)
            return;
        for (var i = 0; i < ChildPrefabsCount; i++)
            uiContainer.Children[i].GameObject.SetActive(false);
    }

    private GameObject? Make()
    {
        if (!uiPrefab.Exists() || uiContainer is null)
            return null;
        var made = uiPrefab.Copy(uiContainer.GameObject, active: false);
        made.Transform.SetLocalPose(Vector3.Zero, Quaternion.Identity, Vector3.One);
        uis.Add(made);
        return made;
    }

    private void HideFrom(int index)
    {
        for (; index < uis.Count; index++)
            uis[index].SetActive(false);
    }
}
