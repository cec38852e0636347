Console.WriteLine("Brevant");
