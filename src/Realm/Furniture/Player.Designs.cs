namespace Morvex.Realm;

public sealed partial class Player
{
    /// <summary>Returns the id for a new piece. The client keeps its own count, so each grant and each purchase must take exactly one id.</summary>
    public int NextFurnitureID() => ++DetailData.LastGenerateID;

    public void AddFurniture(FurnitureType type, int design, GainSource reason)
    {
        switch (type)
        {
            case FurnitureType.Storage:
                DetailData.StorageInfos.Add(
                    new()
                    {
                        ID = NextFurnitureID(),
                        DataID = design,
                        Rotation = 90,
                    }
                );
                break;
            case FurnitureType.Rack:
                DetailData.RackInfos.Add(
                    new()
                    {
                        ID = NextFurnitureID(),
                        DataID = design,
                        Rotation = 90,
                    }
                );
                break;
            case FurnitureType.Decoration:
                KeepDecoration(design);
                break;
            default:
                throw new NotSupportedException($"{type} cannot be given");
        }
        Send(FurnitureMessages.CMD_AddFurniture, design, type, reason);
    }

    /// <summary>Adds a decoration without telling the client about it. If it belongs to a suite, the new decoration points are sent.</summary>
    public void KeepDecoration(int design)
    {
        Decorations.Add(
            new()
            {
                ID = NextFurnitureID(),
                DataID = design,
                Rotation = 90,
                dislikeit = Decorations.Exists(copy => copy.DataID == design && copy.dislikeit),
            }
        );
        DetailData.DecorationGetTime[design] = Brevatis.Framework.SystemClock.UtcNow;
        if (ConfigCache.DecorationSource.GetBySourceID(design) is { SuiteID: > 0 })
            SendDecorationPoints();
    }
}
