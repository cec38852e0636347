namespace Torvane;

/// <summary>Shows a list while something for it lies near the player, and lights the signs that tell so.</summary>
public abstract class NearbyItemsManager : Component
{
    public GameObject[] signalObjects = [];

    protected abstract UICharacterItems? List { get; }

    protected abstract string DetectorName { get; }

    protected NearbyEntityDetector Detector { get; private set; } = null!;

    protected abstract void Choose(NearbyEntityDetector detector);

    /// <summary>Fills the list; false if there is nothing for it.</summary>
    protected abstract bool Fill();

    protected override void OnCreated()
    {
        Detector = NearbyEntityDetector.Make(DetectorName, GameInstance.Singleton.pickUpItemDistance);
        Choose(Detector);
        Detector.onUpdateList += OnUpdateList;
        Show(false);
    }

    protected override void OnDestroyed()
    {
        Detector.onUpdateList -= OnUpdateList;
        if (Detector.Exists())
            Detector.GameObject.Destroy();
    }

    protected void OnUpdateList() => Show(Fill());

    private void Show(bool isAny)
    {
        List?.SetVisible(isAny);
        signalObjects.SetActive(isAny);
    }
}
