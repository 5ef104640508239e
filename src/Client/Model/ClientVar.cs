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
        /// <summary>The language in use: 0 is English, 1 traditional Chinese, 2 simplified Chinese.</summary>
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

        /// <summary>Width that the interface is designed for. Wide screens raise it.</summary>
        public static float designwidth
        {
            get => Own.Width;
            set => Own.Width = value;
        }
        public static float designheight => 750;

        /// <summary>True if the screen is more than twice as wide as high.</summary>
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
