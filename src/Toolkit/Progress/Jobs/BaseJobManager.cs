namespace Toolkit;

public abstract class BaseJobManager
{
    private Dictionary<uint, BaseJobMasterData> masterDict = [];

    protected IReadOnlyDictionary<uint, BaseJobMasterData> Masters => masterDict;

    public virtual void Init(BaseJobData[] jobsData, Dictionary<uint, BaseJobMasterData> masterDict) => this.masterDict = masterDict;
}
