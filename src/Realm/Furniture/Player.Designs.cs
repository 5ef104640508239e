namespace Morvex.Realm;

public sealed partial class Player
{
    /// A number for a new piece. The client counts on its own, so each grant and each purchase takes exactly one.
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

    /// Without telling the client of the piece; it may complete a suite, though.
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
