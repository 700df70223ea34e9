namespace Korvane.Services.UserData;

/// <summary>A perk tree or a part of one: something that belongs to one helicopter and depends on its level.</summary>
public abstract class PerkTreeNode(string helicopterId)
{
    public string HelicopterId => helicopterId;

    protected int HelicopterLevel => GetHelicopterData()?.LevelingParameters?.Level ?? 0;

    public HelicopterStaticParameters? GetHelicopterData() =>
        StaticDataService.Instance.HelicoptersService.Helicopters.Find(HelicopterId);
}
