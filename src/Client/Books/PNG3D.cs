using System.Collections;
using System.Globalization;
using System.Numerics;
using System.Xml.Linq;

namespace Morvex;

/// A tool, not a part of the game: it shows the models of a folder one by one and saves what its camera sees as an icon.
/// `--show IconTool` opens it. Icons and placements go to the data folder.
public sealed class PNG3D : Component, IWindow
{
    const string PrefabFile = "Assets/Prefabs/UI/Books/PNG3D.prefab",
        NoModel = "NULLFILE";
    const float Pause = 0.25f;
    const int LargestSide = 2048;

    static readonly string[] PlacementNames = ["ModelPosX", "ModelPosY", "ModelPosZ", "ModelRotX", "ModelRotY", "ModelRotZ"];

    public Button MenuItemTmp;
    public RawImage Image3D;
    public TextInput IFWidth,
        IFHeight,
        IFFilePath,
        IFFileExt;

    /// In the order of their names.
    public TextInput[] Placement = [];

    readonly List<Button> modelInstanceMenuItem = [];
    readonly Dictionary<string, string[]> CurrentData = [];
    string[] nameArray = [];
    string CurrentModelName = NoModel;

    /// As the field stood when the list was made: icons go beside their models, whatever has been typed since.
    string listedFolder = "";
    SceneObject stage;
    SceneObject? CurrentModel;
    Camera Camera3D;
    Routine? batch;
    bool TotalDone;

    static string ConfigFile => Path.Combine(Platform.Instance.DataFolder, "Resources/PNG/Config/PNG3D_CFG.xml");

    string CurrentFolderPath => $"Assets/{listedFolder}/";

    [Sample(Idle = ["Save"])]
    static void IconTool() => UIManager.Instance!.OpenWindow<PNG3D>(PrefabFile, root => root.Get<PNG3D>()!.CreateModel(0));

    public void CloseMe() => UIManager.TryCloseWindow<PNG3D>();

    public void OnWindowOpen()
    {
        stage = new("icon stage", World.Scenes[0]);
        Camera3D = new SceneObject("camera", stage).Add<Camera>();
        (Camera3D.Transform.LocalPosition, Camera3D.Transform.LocalAngles, Camera3D.Background) = (
            new(3.2f, 3, 5),
            new(26, 208, 0),
            default(Color)
        );
        ReadConfig();
        initMenu();
    }

    public void OnWindowClose()
    {
        StopRoutines();
        SaveConfig();
        ReleasePicture();
        stage.Destroy();
    }

    // ---- what is remembered

    void ReadConfig()
    {
        CurrentData.Clear();
        if (!File.Exists(ConfigFile))
        {
            WriteConfig(new() { [NoModel] = Array.ConvertAll(PlacementNames, _ => "0") });
            return;
        }
        foreach (var entry in XDocument.Load(ConfigFile).Root!.Elements())
            CurrentData[(string)entry.Attribute("ModelName")!] = Array.ConvertAll(PlacementNames, name =>
                (string?)entry.Attribute(name) ?? "0"
            );
    }

    void SaveConfig()
    {
        Remember();
        WriteConfig(CurrentData);
    }

    static void WriteConfig(Dictionary<string, string[]> placements)
    {
        Directory.CreateDirectory(Path.GetDirectoryName(ConfigFile)!);
        new XDocument(
            new XElement(
                "root",
                placements.Select(model => new XElement(
                    "PNGSetting",
                    new XAttribute("ModelName", model.Key),
                    PlacementNames.Zip(model.Value, (name, value) => new XAttribute(name, value))
                ))
            )
        ).Save(ConfigFile);
    }

    void Remember() => CurrentData[CurrentModelName] = Array.ConvertAll(Placement, input => input.Value);

    // ---- what is shown

    public void initMenu()
    {
        UpdateRawImage();
        listedFolder = IFFilePath.Value;
        Log.Info($"GetObjectNameToArray   : {listedFolder}");
        nameArray =
        [
            .. AssetBundleMgr
                .Instance!.AssetPaths.Where(path =>
                    path.StartsWith(CurrentFolderPath, StringComparison.OrdinalIgnoreCase)
                    && path.EndsWith($".{IFFileExt.Value}", StringComparison.OrdinalIgnoreCase)
                )
                .Order(),
        ];
        if (nameArray.Length == 0)
            Log.Info($"The path encapsulated in the {CurrentFolderPath}Directory object does not exist.");
        foreach (var (index, path) in nameArray.Index())
        {
            var item = SystemUIHelper.GetObj(index, modelInstanceMenuItem, MenuItemTmp);
            item.Object.GetBelow<Text>()!.Value = Path.GetFileNameWithoutExtension(path);
            item.Click.Set(() => CreateModel(index));
        }
        SystemUIHelper.HideOtherObj(nameArray.Length, modelInstanceMenuItem);
    }

    public void UpdateRawImage()
    {
        if (
            !int.TryParse(IFWidth.Value, out int width)
            || !int.TryParse(IFHeight.Value, out int height)
            || Math.Min(width, height) < 1
            || Math.Max(width, height) > LargestSide
        )
            return;
        ReleasePicture();
        Image3D.Texture = Camera3D.Target = World.Renderer.MakeTarget(width, height);
        Image3D.Rect.SetSize(new(width, height));
    }

    void ReleasePicture()
    {
        if (Camera3D.Target is { } old)
            World.Renderer.Release(old);
    }

    public void CreateModel(int index)
    {
        if (nameArray.ElementAtOrDefault(index) is not { } path)
            return;
        CurrentModel.Live()?.DestroyNow();
        Remember();
        CurrentModelName = path;
        foreach (var (input, value) in Placement.Zip(CurrentData.GetValueOrDefault(path, [])))
            input.Value = value;
        ScenePlace.Make(
            path,
            stage,
            model =>
            {
                CurrentModel = model;
                UpdateModel();
            },
            () => CurrentModelName == path
        );
    }

    public void UpdateModel()
    {
        if (CurrentModel.Live() is not { Transform: var model })
            return;
        (model.LocalPosition, model.LocalAngles) = (Typed(0) ?? model.LocalPosition, Typed(3) ?? model.LocalAngles);
    }

    /// Three fields from that one on. None when one of them holds no number.
    Vector3? Typed(int first)
    {
        var vector = Vector3.Zero;
        for (int axis = 0; axis < 3; axis++)
        {
            if (!float.TryParse(Placement[first + axis].Value, CultureInfo.InvariantCulture, out float value))
                return null;
            vector[axis] = value;
        }
        return vector;
    }

    // ---- saving

    public void TotalSet(bool on) => TotalDone = on;

    public void CreatePNG()
    {
        if (!TotalDone)
            Save();
        else if (batch is not { Over: false })
            batch = Run(SaveAll());
    }

    IEnumerator SaveAll()
    {
        for (int index = 0; index < nameArray.Length; index++)
        {
            CreateModel(index);
            yield return Wait.Until(() => !AssetBundleMgr.Instance!.Busy);
            yield return Wait.Seconds(Pause);
            Save();
        }
    }

    void Save()
    {
        if (!nameArray.Contains(CurrentModelName) || CurrentModel.Live() == null || Camera3D.Target is not { } picture)
            return;
        var folder = Directory.CreateDirectory(Path.Combine(Platform.Instance.DataFolder, listedFolder, "Icons"));
        File.WriteAllBytes(
            Path.Combine(folder.FullName, Path.GetFileNameWithoutExtension(CurrentModelName) + ".png"),
            World.Renderer.Capture(picture).Encode()
        );
    }
}
