namespace Morvex;

/// <summary>The part of GlobalVar that only the client has: its screen and language.</summary>
public static class ClientVar
{
    sealed class Values
    {
        public int Language = 2;
        public float Width = 1334;
        public bool Wide;
    }

    static Values Own => Host.Get<Values>();

    extension(GlobalVar)
    {
        /// <summary>0 English, 1 traditional, else simplified Chinese.</summary>
        public static int LanguageIndex
        {
            get => Own.Language;
            set
            {
                Own.Language = value;
                Text.WriteIn(
                    value switch
                    {
                        0 => Script.Latin,
                        1 => Script.Traditional,
                        _ => Script.Simplified,
                    }
                );
            }
        }

        /// <summary>The interface's reference size; wide screens raise the width.</summary>
        public static float designwidth
        {
            get => Own.Width;
            set => Own.Width = value;
        }
        public static float designheight => 750;

        /// <summary>The screen is more than twice as wide as high.</summary>
        public static bool phoneXresolution
        {
            get => Own.Wide;
            set => Own.Wide = value;
        }

        /// <summary>Duration of the standard pop animation, in seconds.</summary>
        public static float DefaultAnimTime => 0.25f;

        public static float InnNPCScaleRate => 1.2f;
        public static int TownHall_UnlockBuildingList_CellPerLine => 4;
        public static int TownHall_UnlockBuildingList_CellHeight => 90;
    }
}
