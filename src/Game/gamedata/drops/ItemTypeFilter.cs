namespace Torvane;

public partial struct ItemTypeFilter
{
    public bool includeFuel;
    public bool includeJunk;
    public bool includeArmor;
    public bool includeWeapon;
    public bool includeShield;
    public bool includePotion;
    public bool includeAmmo;
    public bool includeBuilding;
    public bool includePet;
    public bool includeSocketEnhancer;
    public bool includeMount;
    public bool includeSkill;
}
